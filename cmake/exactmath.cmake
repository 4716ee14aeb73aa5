# Results are exact to the last bit, so the flags of a parent project or of the environment must not loosen the arithmetic.
# Nor may they reach the linker, which would add start-up code that flushes denormal numbers to zero in the whole process.
# All that is set here holds in this project's folders alone.
add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-fno-fast-math$<SEMICOLON>-ffp-contract=off>)
add_link_options(-fno-fast-math -fno-unsafe-math-optimizations)
if(CMAKE_CXX_COMPILER_ID STREQUAL "Clang" AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 18)
    add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-Wno-overriding-t-option>)  # it warns of taking -ffast-math back
endif()

# Those flags do not take back all of -Ofast, so it becomes -O3 where it stands.
get_cmake_property(flagVariables VARIABLES)
list(FILTER flagVariables INCLUDE REGEX "^CMAKE_(CXX|SHARED_LINKER)_FLAGS")
foreach(variable IN LISTS flagVariables)
    string(REPLACE -Ofast -O3 ${variable} "${${variable}}")
endforeach()
foreach(property COMPILE_OPTIONS LINK_OPTIONS)
    get_directory_property(options ${property})
    string(REPLACE -Ofast -O3 options "${options}")
    set_property(DIRECTORY PROPERTY ${property} "${options}")
endforeach()
