# For the preset `fuzz`: code that reads outside input is optimised, and counts which of its
# branches each input reaches. All other code is built as for the tests, and so comes from the
# compiler's cache.

set(watched_folders
  Backend
  Engine/Content Engine/Data Engine/Drawing Engine/Sound Engine/Storage Engine/Text
  Scripts/App/Core
  Scripts/Board/Model Scripts/Board/Pieces Scripts/Board/Session
  Scripts/CakeDecorator/Episodes
  Scripts/Content
  Scripts/Data
  Scripts/LevelEditor/Checks Scripts/LevelEditor/Sketches
  Scripts/LiveEvents/Framework
  Scripts/Quests/Tutorials
  Scripts/Services
  Scripts/Social/Friends Scripts/Social/Mail
  Scripts/Teams/Records Scripts/Teams/Service)

foreach(folder IN LISTS watched_folders)
  find_sources(found ${folder})
  list(APPEND watched_sources ${found})
endforeach()
list(REMOVE_ITEM engine_sources ${watched_sources})
list(REMOVE_ITEM game_sources ${watched_sources})
list(REMOVE_ITEM backend_sources ${watched_sources})

add_library(watched OBJECT)
compile(watched engine ${watched_sources})
target_compile_options(watched PUBLIC -I../..)
target_compile_options(watched PRIVATE
  -fsanitize-coverage=inline-8bit-counters,pc-table,indirect-calls,trace-cmp)
target_link_libraries(watched PUBLIC PkgConfig::Libraries Threads::Threads)
