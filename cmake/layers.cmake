# The few words in which the folders say what they build.

set(warnings -Wall -Wextra -Werror -Wnon-virtual-dtor -Woverloaded-virtual -Wno-missing-field-initializers)

# The large headers of libraries are compiled once, and not again for each file: that halves the time of a build.
set(common_headers <algorithm> <chrono> <filesystem> <functional> <map> <memory> <optional> <string> <unordered_map>
                   <vector> <nlohmann/json.hpp> <google/protobuf/generated_message_reflection.h>
                   <google/protobuf/message.h>)
set(test_headers ${common_headers} <gmock/gmock.h>)
file(CONFIGURE OUTPUT empty.cpp CONTENT "")
# The same for what nearly every file of a feature, and of the server's rules, includes of our own.
set(screen_headers ${common_headers} <proxy/uimanager.h> <proxy/callserver.h> <proxy/guide.h> <message/service.h>
                   <valueobject/juese_vo.h> <zarn/log.h> <zarn/model.h> <zarn/say.h> <zarn/subject.h>)
set(server_headers ${common_headers} <player.pb.h> <message/codec.h>)

# Options for a precompiled header and all who use it. Little time is spent in tests, features and server rules, so
# optimising them would cost more than it saves, except in the game that players get.
set(test_headers_options -O0 -fno-sanitize=undefined)
if(SANITIZE)
  set(screen_headers_options -O0)
  set(server_headers_options -O0)
endif()

function(precompiled name headers)
  target_precompile_headers(${name} REUSE_FROM ${headers})
  target_compile_options(${name} PRIVATE ${${headers}_options})
endfunction()

foreach(headers common_headers test_headers screen_headers server_headers)
  add_library(${headers} OBJECT ${CMAKE_BINARY_DIR}/empty.cpp)
  target_precompile_headers(${headers} PRIVATE ${${headers}})
  target_compile_options(${headers} PRIVATE ${${headers}_options})
endforeach()
target_link_libraries(test_headers PRIVATE GTest::gmock)
foreach(headers screen_headers server_headers)
  target_include_directories(${headers} PRIVATE ${CMAKE_SOURCE_DIR}/src)
  target_link_libraries(${headers} PRIVATE proto_classes)
endforeach()

# library(NAME SOURCES... USES LIBRARIES... [HEADERS PRECOMPILED]): code that programs share.
function(library name)
  cmake_parse_arguments(p "" "HEADERS" "USES" ${ARGN})
  if(NOT p_HEADERS)
    set(p_HEADERS common_headers)
  endif()
  add_library(${name} STATIC ${p_UNPARSED_ARGUMENTS})
  target_compile_options(${name} PRIVATE ${warnings})
  precompiled(${name} ${p_HEADERS})
  target_link_libraries(${name} PUBLIC ${p_USES})
endfunction()

# layer(NAME USES...): the folder src/NAME as a library. A layer sees the headers of all of src, but links only
# what it names here, and tools/check-layers refuses an include that points upwards.
function(layer name)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${name}/[^.]*.cpp)
  if(NOT sources)
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE ${ARGN})
    return()
  endif()
  library(${name} ${sources} USES ${ARGN})
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR}/src)
  if(SANITIZE)  # what guides the fuzzers; tracing comparisons as well would make every story several times slower
    target_compile_options(${name} PRIVATE -fsanitize-coverage=inline-8bit-counters,pc-table)
  endif()
endfunction()

# program(NAME SOURCES... USES LIBRARIES...): an executable in build/bin. Whoever builds one alone gets the pictures too.
function(program name)
  cmake_parse_arguments(p "" "" "USES" ${ARGN})
  add_executable(${name} ${p_UNPARSED_ARGUMENTS})
  if(SANITIZE)
    target_sources(${name} PRIVATE ${CMAKE_SOURCE_DIR}/tests/support/leaks.cpp)
  endif()
  target_compile_options(${name} PRIVATE ${warnings})
  target_link_libraries(${name} PRIVATE ${p_USES})
  if(NOT name STREQUAL painter)
    add_dependencies(${name} art)
  endif()
  if(GTest::gmock IN_LIST p_USES)
    precompiled(${name} test_headers)
  else()
    precompiled(${name} common_headers)
  endif()
endfunction()

# rules(NAME USES...): the tests in tests/NAME/*_test.cpp as the program test_NAME, run from the project's folder.
function(rules name)
  file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${name}/[^.]*_test.cpp)
  if(sources)
    program(test_${name} ${sources} USES ${ARGN} GTest::gmock GTest::gtest_main)
    add_test(NAME ${name} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
  endif()
endfunction()
