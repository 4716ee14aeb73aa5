# Installs the library into an empty folder, and builds and runs a C program against what is there.
set(work ${BUILD}/package-test)
file(REMOVE_RECURSE ${work})
function(run)
    execute_process(COMMAND ${ARGV} COMMAND_ERROR_IS_FATAL ANY)
endfunction()
run(${CMAKE_COMMAND} --install ${BUILD} --prefix ${work}/installed)

# The program is the one that the README shows, and prints what its comment says.
file(READ ${CMAKE_CURRENT_LIST_DIR}/../../README.md readme)
string(REGEX MATCH "```c\n([^`]*int main[^`]*/\\* ([0-9 ]+) \\*/[^`]*)```" block "${readme}")
set(expected "${CMAKE_MATCH_2}\n")
file(WRITE ${work}/program.c "${CMAKE_MATCH_1}")
run(${CMAKE_COMMAND} -S ${CMAKE_CURRENT_LIST_DIR} -B ${work}/build -DCMAKE_PREFIX_PATH=${work}/installed -DPROGRAM=${work}/program.c)
run(${CMAKE_COMMAND} --build ${work}/build)
execute_process(COMMAND ${work}/build/program OUTPUT_VARIABLE printed COMMAND_ERROR_IS_FATAL ANY)
if(NOT printed STREQUAL expected)
    message(FATAL_ERROR "the program of the README prints ${printed}")
endif()

# The library needs nothing at run time but its companion and the C library.
file(GLOB_RECURSE library ${work}/installed/*/libovkiq3.so)
file(GET_RUNTIME_DEPENDENCIES LIBRARIES ${library} RESOLVED_DEPENDENCIES_VAR needed)
list(FILTER needed EXCLUDE REGEX "/(libovkcore\\.|libc\\.|libm\\.|ld-)[^/]*$")
if(needed)
    message(FATAL_ERROR "libovkiq3 also needs ${needed}")
endif()

# It exports the functions of the headers, and nothing else.
execute_process(COMMAND nm --dynamic --defined-only ${library} OUTPUT_VARIABLE symbols COMMAND_ERROR_IS_FATAL ANY)
string(REGEX MATCHALL "[^ \n]+\n" exported "${symbols}")
list(TRANSFORM exported REPLACE "(.*)\n" "EXPORT(\\1)")
file(STRINGS ${BUILD}/generated/exports.inc declared)
list(SORT exported)
list(SORT declared)
if(NOT exported STREQUAL declared)
    list(REMOVE_ITEM exported ${declared})
    message(FATAL_ERROR "the exports are not those of the headers; not declared are: ${exported}")
endif()

# The program again with pkg-config, where there is one.
find_program(pkgConfig pkg-config)
if(pkgConfig)
    file(GLOB_RECURSE package ${work}/installed/*/ovki.pc)
    execute_process(COMMAND ${pkgConfig} --cflags --libs ${package} OUTPUT_VARIABLE flags COMMAND_ERROR_IS_FATAL ANY)
    separate_arguments(flags UNIX_COMMAND ${flags})
    run(cc ${work}/program.c ${flags} -o ${work}/program)
endif()
