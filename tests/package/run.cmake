# Installs the library into an empty folder, and builds and runs a C program against what is there.
set(work ${BUILD}/package-test)
file(REMOVE_RECURSE ${work})
function(run)
    execute_process(COMMAND ${ARGV} COMMAND_ERROR_IS_FATAL ANY)
endfunction()
run(${CMAKE_COMMAND} --install ${BUILD} --prefix ${work}/installed)
run(${CMAKE_COMMAND} -S ${CMAKE_CURRENT_LIST_DIR} -B ${work}/build -DCMAKE_PREFIX_PATH=${work}/installed)
run(${CMAKE_COMMAND} --build ${work}/build)
run(${work}/build/program)

# The library needs nothing at run time but its companion and the C library.
file(GLOB_RECURSE library ${work}/installed/*/libovkiq3.so)
file(GET_RUNTIME_DEPENDENCIES LIBRARIES ${library} RESOLVED_DEPENDENCIES_VAR needed)
list(FILTER needed EXCLUDE REGEX "/(libovkcore\\.|libc\\.|libm\\.|ld-)[^/]*$")
if(needed)
    message(FATAL_ERROR "libovkiq3 also needs ${needed}")
endif()

# The program again with pkg-config, where there is one.
find_program(pkgConfig pkg-config)
if(pkgConfig)
    file(GLOB_RECURSE package ${work}/installed/*/ovki.pc)
    execute_process(COMMAND ${pkgConfig} --cflags --libs ${package} OUTPUT_VARIABLE flags COMMAND_ERROR_IS_FATAL ANY)
    separate_arguments(flags UNIX_COMMAND ${flags})
    run(cc ${CMAKE_CURRENT_LIST_DIR}/program.c ${flags} -o ${work}/program)
endif()
