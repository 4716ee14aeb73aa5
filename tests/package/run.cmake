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

# The same with pkg-config, where there is one.
find_program(pkgConfig pkg-config)
if(pkgConfig)
    file(GLOB_RECURSE package ${work}/installed/*/ovki.pc)
    execute_process(COMMAND ${pkgConfig} --cflags --libs ${package} OUTPUT_VARIABLE flags COMMAND_ERROR_IS_FATAL ANY)
    separate_arguments(flags UNIX_COMMAND ${flags})
    run(cc ${CMAKE_CURRENT_LIST_DIR}/program.c ${flags} -o ${work}/program)
endif()
