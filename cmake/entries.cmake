# The public headers are the only list of functions. From every header this writes a header of the implementations behind it,
# and from all of them the entries of the library:
#
#   include/ovki/arith/add.h  ->  generated/q3/arith/add.h  declares q3_ovkiAdd_8u_C1RSfs with the type of ovkiAdd_8u_C1RSfs
#                                 generated/entries.S       ovkiAdd_8u_C1RSfs jumps to q3_ovkiAdd_8u_C1RSfs
#                                 generated/exports.inc     EXPORT(ovkiAdd_8u_C1RSfs), for whoever wants to go through them all
#                                 generated/prototypes.inc  PROTOTYPE(ovkiAdd_8u_C1RSfs, "its parameters"), to call them all
#
# A declaration begins at the start of a line; the calls that a manual shows are indented.
# A function that is declared but missing does not link; one with other parameters than its declaration does not compile.
function(ovk_generate_entries headers generated)
    set(entries "#include <frame/entry.inc>\n")
    set(exports "")
    set(prototypes "")
    foreach(header IN LISTS headers)
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header})
        file(RELATIVE_PATH file ${PROJECT_SOURCE_DIR}/include/ovki ${header})
        file(READ ${header} text)
        string(REGEX MATCHALL "\n[A-Za-z][A-Za-z0-9_ *]* ovki[A-Za-z0-9_]+\\([^)]*" functions "${text}")
        set(declarations "")
        foreach(function IN LISTS functions)
            string(REGEX MATCH "ovki[A-Za-z0-9_]+" name "${function}")
            string(REGEX MATCH "[^(]*$" parameters "${function}")
            string(APPEND declarations "extern decltype(${name}) q3_${name};\n")
            string(APPEND entries "ENTRY ${name}\n")
            string(APPEND exports "EXPORT(${name})\n")
            string(APPEND prototypes "PROTOTYPE(${name}, \"${parameters}\")\n")
        endforeach()
        file(CONFIGURE OUTPUT ${generated}/q3/${file} @ONLY CONTENT
            "#pragma once\n#include <ovki/${file}>\n#pragma GCC visibility push(hidden)\nextern \"C\" {\n${declarations}}\n#pragma GCC visibility pop\n")
    endforeach()
    file(CONFIGURE OUTPUT ${generated}/entries.S CONTENT "${entries}" @ONLY)
    file(CONFIGURE OUTPUT ${generated}/exports.inc CONTENT "${exports}" @ONLY)
    file(CONFIGURE OUTPUT ${generated}/prototypes.inc CONTENT "${prototypes}" @ONLY)
endfunction()
