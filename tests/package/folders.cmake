# Installs the library from a parent project that sets nothing, into folders with names of their own, and builds and runs a
# program against what is there. The smallest family keeps it quick.
include(${CMAKE_CURRENT_LIST_DIR}/use.cmake)
set(work ${BUILD}/folders-test)
file(REMOVE_RECURSE ${work})
file(WRITE ${work}/CMakeLists.txt "cmake_minimum_required(VERSION 3.21)\nproject(parent C CXX)\nadd_subdirectory(${SOURCE} ovki)\n")
run(${CMAKE_COMMAND} -S ${work} -B ${work}/build -G ${GENERATOR} -DCMAKE_C_COMPILER=${C_COMPILER} -DCMAKE_CXX_COMPILER=${CXX_COMPILER}
    -DCMAKE_BUILD_TYPE= -DCMAKE_EXPORT_COMPILE_COMMANDS=ON -DOVKI_ONLY=frame/
    -DCMAKE_INSTALL_LIBDIR=lib/x86_64-linux-gnu -DCMAKE_INSTALL_INCLUDEDIR=include/ovki8)
run(${CMAKE_COMMAND} --build ${work}/build)
run(${CMAKE_COMMAND} --install ${work}/build --prefix ${work}/installed)
file(WRITE ${work}/program.c "#include <ovki.h>\nint main(void) { return ovkiGetLibVersion()->major != 8; }\n")
use_installed(${work}/installed ${work}/program.c printed)

file(READ ${work}/build/compile_commands.json commands)
if(NOT commands MATCHES " -O3 [^\n]*memory\\.cpp")
    message(FATAL_ERROR "without a build type the library is not optimised")
endif()
