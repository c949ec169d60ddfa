# Makes builds fast with precompiled headers and joined files. CMake's own hold absolute paths, with
# which a second work tree would get nothing from the compiler's cache.

function(find_sources result folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.cpp)
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# The files with uncommitted changes, as `build` (setup.sh) lists them.
set(edited_list ${CMAKE_BINARY_DIR}/edited.txt)
if(EXISTS ${edited_list})
  file(STRINGS ${edited_list} edited_files)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${edited_list})
endif()

# Replaces the files of a list by units that include them: one for each folder, or several if it is
# large. A hash of a file's name chooses its unit, so that a new file changes only one. Edited files
# are compiled alone: otherwise each change would compile their neighbours too.
function(join_into_units list)
  foreach(source IN LISTS ${list})
    file(RELATIVE_PATH file ${CMAKE_SOURCE_DIR} ${source})
    get_filename_component(folder ${file} DIRECTORY)
    list(APPEND folders ${folder})
    list(APPEND files_in_${folder} ${file})
  endforeach()
  list(REMOVE_DUPLICATES folders)

  foreach(folder IN LISTS folders)
    list(LENGTH files_in_${folder} count)
    math(EXPR parts "${count} / 20 + 1")
    foreach(file IN LISTS files_in_${folder})
      if(file IN_LIST edited_files)
        list(APPEND apart ${CMAKE_SOURCE_DIR}/${file})
        continue()
      endif()
      string(SHA1 hash ${file})
      string(SUBSTRING ${hash} 0 6 hash)
      math(EXPR part "0x${hash} % ${parts}")
      set(unit ${CMAKE_BINARY_DIR}/units/${folder}/${part}.cpp)
      list(APPEND units ${unit})
      string(APPEND text_of_${unit} "#include \"${file}\"\n")
    endforeach()
  endforeach()
  list(REMOVE_DUPLICATES units)

  foreach(unit IN LISTS units)
    file(CONFIGURE OUTPUT ${unit} CONTENT "${text_of_${unit}}")
  endforeach()
  # Only edited files are checked for names that hide others: in units, names of neighbours would
  # count too.
  set_source_files_properties(${apart} PROPERTIES COMPILE_OPTIONS "-Wshadow;-Wno-error=shadow")
  set(${list} ${units} ${apart} PARENT_SCOPE)
endfunction()

# Precompiles a header of this folder, for targets with the same optimisation.
function(add_precompiled name header optimisation)
  string(TOUPPER ${CMAKE_BUILD_TYPE} type)
  separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS_${type}}")
  file(RELATIVE_PATH path ${CMAKE_BINARY_DIR} ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/${header})
  add_custom_command(OUTPUT ${name}.pch DEPFILE ${name}.pch.d BYPRODUCTS ${name}.pch.sum
    COMMAND ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/precompile ${path} ${name}.pch
      ${CMAKE_CXX_COMPILER} -std=c++20 -fPIE ${flags} ${optimisation} ${Libraries_CFLAGS_OTHER}
    VERBATIM)
  add_custom_target(${name}_pch DEPENDS ${name}.pch)
  set(${name}_optimisation ${optimisation} PARENT_SCOPE)
endfunction()

# Adds files to a target. They are compiled with one of the precompiled headers.
function(compile target precompiled)
  set(sources ${ARGN})
  if(ARGC GREATER 3)  # a single `Main.cpp` would take the unit of its folder's other files
    join_into_units(sources)
  endif()
  target_sources(${target} PRIVATE ${sources})
  target_compile_options(${target} PRIVATE ${${precompiled}_optimisation}
    "SHELL:-include-pch ${precompiled}.pch")
  add_dependencies(${target} ${precompiled}_pch)
  set_source_files_properties(${sources} PROPERTIES
    OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/${precompiled}.pch)
endfunction()
