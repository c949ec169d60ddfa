# ctest reads this each time it starts. One process runs one suite: starting a process costs more
# than most tests do.
set(program /work/calendar/engine_tests)
set(environment
  SDL_VIDEODRIVER=offscreen
  SDL_AUDIODRIVER=dummy
  ALSOFT_DRIVERS=null
  LP_NUM_THREADS=1  # the drawing's own threads only get in the way of the other tests
  MESA_SHADER_CACHE_DIR=/work/calendar/build/shaders
  ASAN_SYMBOLIZER_PATH=/usr/bin/llvm-symbolizer-19
  ASAN_OPTIONS=check_initialization_order=1
  LSAN_OPTIONS=suppressions=/work/calendar/Tests/leaks.supp:print_suppressions=0
  UBSAN_OPTIONS=print_stacktrace=1:strip_path_prefix=../../)

execute_process(COMMAND ${program} --gtest_list_tests OUTPUT_VARIABLE listing
  COMMAND_ERROR_IS_FATAL ANY)
string(REGEX MATCHALL "(^|\n)[^ \n]+\\.[ \n]" suites "${listing}")
foreach(suite IN LISTS suites)
  string(REGEX REPLACE "[ \n]|\\.[ \n]" "" suite "${suite}")
  add_test(${suite} ${program} --gtest_filter=${suite}.*)
  set_tests_properties(${suite} PROPERTIES TIMEOUT 1200 WORKING_DIRECTORY /work/calendar
    ENVIRONMENT "${environment}")
endforeach()
