# The public headers are the only list of functions. From every header this writes a header of the implementations behind it,
# and from all of them the entries of the library:
#
#   include/ovki/add.h  ->  generated/q3/add.h   declares q3_ovkiAdd_8u_C1RSfs with the type of ovkiAdd_8u_C1RSfs, and so on
#                           generated/entries.S  ovkiAdd_8u_C1RSfs jumps to q3_ovkiAdd_8u_C1RSfs
#                           generated/exports.inc  EXPORT(ovkiAdd_8u_C1RSfs), for whoever wants to go through them all
#
# A function that is declared but missing does not link; one with other parameters than its declaration does not compile.
function(ovk_generate_entries headers generated)
    set(entries ".include \"entry.inc\"\n")
    set(exports "")
    foreach(header IN LISTS headers)
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header})
        get_filename_component(file ${header} NAME)
        file(READ ${header} text)
        string(REGEX MATCHALL "ovki[A-Za-z0-9_]+\\(" names "${text}")
        set(declarations "")
        foreach(name IN LISTS names)
            string(REPLACE "(" "" name ${name})
            string(APPEND declarations "extern decltype(${name}) q3_${name};\n")
            string(APPEND entries "ENTRY ${name}\n")
            string(APPEND exports "EXPORT(${name})\n")
        endforeach()
        file(CONFIGURE OUTPUT ${generated}/q3/${file} @ONLY CONTENT
            "#pragma once\n#include <ovki/${file}>\n#pragma GCC visibility push(hidden)\nextern \"C\" {\n${declarations}}\n#pragma GCC visibility pop\n")
    endforeach()
    file(CONFIGURE OUTPUT ${generated}/entries.S CONTENT "${entries}" @ONLY)
    file(CONFIGURE OUTPUT ${generated}/exports.inc CONTENT "${exports}" @ONLY)
endfunction()
