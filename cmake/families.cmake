# The files with some ending in the folders below `root`: all of them, or with OVKI_ONLY those that it names, beside what
# every family needs.
function(ovk_find_families result root ending)
    set(root ${PROJECT_SOURCE_DIR}/${root})
    file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${root} ${root}/*${ending})
    list(FILTER files INCLUDE REGEX /)
    if(OVKI_ONLY AND root MATCHES "/(tests|bench)$")
        list(FILTER files INCLUDE REGEX "^kit/|${OVKI_ONLY}")
    elseif(OVKI_ONLY)
        list(FILTER files INCLUDE REGEX "^frame/|${OVKI_ONLY}")
    endif()
    list(TRANSFORM files PREPEND ${root}/)
    set(${result} ${files} PARENT_SCOPE)
endfunction()
