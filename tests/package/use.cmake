# Builds a program against an installed library, the way CMake finds it and, where there is pkg-config, with its flags.
function(run)
    execute_process(COMMAND ${ARGV} COMMAND_ERROR_IS_FATAL ANY)
endfunction()

# `printed` becomes what the program writes.
function(use_installed prefix program printed)
    set(here ${CMAKE_CURRENT_FUNCTION_LIST_DIR})
    run(${CMAKE_COMMAND} -S ${here} -B ${prefix}-program -G ${GENERATOR} -DCMAKE_PREFIX_PATH=${prefix} -DPROGRAM=${program})
    run(${CMAKE_COMMAND} --build ${prefix}-program)
    execute_process(COMMAND ${prefix}-program/program OUTPUT_VARIABLE output COMMAND_ERROR_IS_FATAL ANY)
    set(${printed} "${output}" PARENT_SCOPE)

    # A program goes on with the version that it was linked with, so both libraries have that in their names.
    file(GLOB_RECURSE versioned ${prefix}/*/lib*.so.8)
    list(LENGTH versioned count)
    if(NOT count EQUAL 2)
        message(FATAL_ERROR "of version 8 there is only: ${versioned}")
    endif()

    find_program(pkgConfig pkg-config)
    if(pkgConfig)
        file(GLOB_RECURSE package ${prefix}/*/ovki.pc)
        execute_process(COMMAND ${pkgConfig} --cflags --libs ${package} OUTPUT_VARIABLE flags COMMAND_ERROR_IS_FATAL ANY)
        separate_arguments(flags UNIX_COMMAND ${flags})
        run(cc ${program} ${here}/memory.c ${flags} -o ${prefix}-program/again)
    endif()
endfunction()
