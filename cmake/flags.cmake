# What a user's compiler flags may not change, whether they come from the environment, a package's build or a parent project.
# All that is set here holds in this project's folders alone. CMake leaves out an option that a user has set before; those that have
# to come last stand together behind SHELL:, where it doesn't.

# Results are exact to the last bit, so no flag may loosen the arithmetic. Nor may one reach the linker, which would add
# start-up code that flushes denormal numbers to zero in the whole process.
add_compile_options("$<$<COMPILE_LANGUAGE:CXX>:SHELL:-fno-fast-math -ffp-contract=off>")
add_link_options("SHELL:-fno-fast-math -fno-unsafe-math-optimizations")
if(CMAKE_CXX_COMPILER_ID STREQUAL "Clang" AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 18)
    add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-Wno-overriding-t-option>)  # it warns of taking -ffast-math back
endif()

# Those flags do not take back all of -Ofast, so it becomes -O3 where it stands. So does -O2, which most packages and
# RelWithDebInfo ask for: with it many functions take several times as long.
function(ovk_raise_optimisation flags)
    string(REGEX REPLACE "(^|[ ;:,])-O(fast|2)" "\\1-O3" raised "${${flags}}")
    set(${flags} "${raised}" PARENT_SCOPE)
endfunction()
get_cmake_property(flagVariables VARIABLES)
list(FILTER flagVariables INCLUDE REGEX "^CMAKE_(CXX|SHARED_LINKER)_FLAGS")
foreach(variable IN LISTS flagVariables)
    ovk_raise_optimisation(${variable})
endforeach()
foreach(property COMPILE_OPTIONS LINK_OPTIONS)
    get_directory_property(options ${property})
    ovk_raise_optimisation(options)
    set_property(DIRECTORY PROPERTY ${property} "${options}")
endforeach()

# The vectors are written out for SSSE3. A compiler that may use newer instructions makes some functions slow and none fast.
# -march takes back another -march, and -mno-sse4 all from -msse4 to -mavx2 and beyond.
add_compile_options("$<$<COMPILE_LANGUAGE:CXX>:SHELL:-march=x86-64 -mssse3 -mno-sse4>")

# The sources don't compile as one: each family has its own names for its own things.
set(CMAKE_UNITY_BUILD OFF)
