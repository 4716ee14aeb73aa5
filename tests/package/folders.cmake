# Takes the library into a parent project, from a folder like one of its own, and installs it into folders with names of their
# own, the way a distribution does. Builds and runs a program against what is there. The smallest family keeps it quick.
include(${CMAKE_CURRENT_LIST_DIR}/use.cmake)
set(work ${BUILD}/folders-test)
file(REMOVE_RECURSE ${work})
file(MAKE_DIRECTORY ${work}/src/core)
file(CREATE_LINK ${SOURCE} ${work}/src/core/ovki SYMBOLIC)
file(WRITE ${work}/CMakeLists.txt "cmake_minimum_required(VERSION 3.21)\nproject(parent C CXX)\nadd_subdirectory(src/core/ovki)\n")

# Whether the parent has no build type or one with -O2, the library is built with -O3.
foreach(type IN ITEMS "" RelWithDebInfo)
    run(${CMAKE_COMMAND} -S ${work} -B ${work}/build -G ${GENERATOR} -DCMAKE_C_COMPILER=${C_COMPILER} -DCMAKE_CXX_COMPILER=${CXX_COMPILER}
        -DCMAKE_BUILD_TYPE=${type} -DCMAKE_CXX_FLAGS=-fcf-protection -DCMAKE_EXPORT_COMPILE_COMMANDS=ON -DOVKI_ONLY=frame/
        -DCMAKE_INSTALL_LIBDIR=lib/x86_64-linux-gnu -DCMAKE_INSTALL_INCLUDEDIR=include/ovki8)
    file(READ ${work}/build/compile_commands.json commands)
    if(NOT commands MATCHES " -O3 [^\n]*memory\\.cpp" OR commands MATCHES " -O2 [^\n]*\\.cpp")
        message(FATAL_ERROR "with the build type '${type}' the library is not fully optimised")
    endif()
endforeach()
run(${CMAKE_COMMAND} --build ${work}/build)
run(${CMAKE_COMMAND} --install ${work}/build --prefix ${work}/installed)
file(WRITE ${work}/program.c "#include <ovki.h>\nint main(void) { return ovkiGetLibVersion()->major != 8; }\n")
use_installed(${work}/installed ${work}/program.c printed)

# The linker marks a library for shadow stacks only if each of its objects is marked.
file(GLOB_RECURSE entries ${work}/build/entries.S.o)
execute_process(COMMAND readelf --notes ${entries} OUTPUT_VARIABLE notes COMMAND_ERROR_IS_FATAL ANY)
if(NOT notes MATCHES "IBT, SHSTK")
    message(FATAL_ERROR "the entries are not marked: ${notes}")
endif()
