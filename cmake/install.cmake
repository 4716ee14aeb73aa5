# Where other projects find the library: headers, both libraries, a CMake package and a pkg-config file.
include(CMakePackageConfigHelpers)
set(package ${CMAKE_INSTALL_LIBDIR}/cmake/ovki)

install(TARGETS ovkcore ovkiq3 EXPORT ovki)
install(DIRECTORY include/ DESTINATION ${CMAKE_INSTALL_INCLUDEDIR} FILES_MATCHING PATTERN "*.h")
# The first file includes all whose names begin with ovkiConfig-, so that of the version must not.
install(EXPORT ovki NAMESPACE ovki:: FILE ovkiConfig.cmake DESTINATION ${package})
write_basic_package_version_file(${PROJECT_BINARY_DIR}/ovkiConfigVersion.cmake COMPATIBILITY SameMajorVersion)
install(FILES ${PROJECT_BINARY_DIR}/ovkiConfigVersion.cmake DESTINATION ${package})

# The pkg-config file follows the installed tree when that is moved. Below /usr its paths are plain instead, so that pkg-config
# knows them for the system's own and leaves them out. The prefix may be named as late as the library is installed.
file(RELATIVE_PATH fromPackageToPrefix /${CMAKE_INSTALL_LIBDIR}/pkgconfig /)
set(prefix "\${pcfiledir}/${fromPackageToPrefix}")
set(libdir "\${pcfiledir}/..")
set(includedir "\${prefix}/${CMAKE_INSTALL_INCLUDEDIR}")
configure_file(cmake/ovki.pc.in movable/ovki.pc @ONLY)
set(prefix /usr)
cmake_path(ABSOLUTE_PATH CMAKE_INSTALL_LIBDIR BASE_DIRECTORY /usr OUTPUT_VARIABLE libdir)
cmake_path(ABSOLUTE_PATH CMAKE_INSTALL_INCLUDEDIR BASE_DIRECTORY /usr OUTPUT_VARIABLE includedir)
configure_file(cmake/ovki.pc.in usr/ovki.pc @ONLY)
install(CODE "
    set(kind movable)
    if(CMAKE_INSTALL_PREFIX STREQUAL /usr)
        set(kind usr)
    endif()
    file(COPY_FILE \"${PROJECT_BINARY_DIR}/\${kind}/ovki.pc\" \"${PROJECT_BINARY_DIR}/ovki.pc\")")
install(FILES ${PROJECT_BINARY_DIR}/ovki.pc DESTINATION ${CMAKE_INSTALL_LIBDIR}/pkgconfig)
