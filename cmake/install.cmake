# Where other projects find the library: headers, both libraries, a CMake package and a pkg-config file.
include(CMakePackageConfigHelpers)
set(package ${CMAKE_INSTALL_LIBDIR}/cmake/ovki)

install(TARGETS ovkcore ovkiq3 EXPORT ovki)
install(DIRECTORY include/ DESTINATION ${CMAKE_INSTALL_INCLUDEDIR} FILES_MATCHING PATTERN "*.h")
install(EXPORT ovki NAMESPACE ovki:: FILE ovki-config.cmake DESTINATION ${package})
write_basic_package_version_file(${PROJECT_BINARY_DIR}/ovki-config-version.cmake COMPATIBILITY SameMajorVersion)
install(FILES ${PROJECT_BINARY_DIR}/ovki-config-version.cmake DESTINATION ${package})

file(RELATIVE_PATH fromPackageToPrefix /${CMAKE_INSTALL_LIBDIR}/pkgconfig /)
configure_file(cmake/ovki.pc.in ovki.pc @ONLY)
install(FILES ${PROJECT_BINARY_DIR}/ovki.pc DESTINATION ${CMAKE_INSTALL_LIBDIR}/pkgconfig)
