# layer(NAME USES...): the folder src/NAME as a library. A layer sees the headers of all of src, but links only
# what it names here, and tools/check-layers refuses an include that points upwards.
function(layer name)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${name}/*.cpp)
  if(NOT sources)
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE ${ARGN})
    return()
  endif()
  add_library(${name} STATIC ${sources})
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR}/src)
  target_compile_options(${name} PRIVATE ${PROJECT_WARNINGS})
  target_link_libraries(${name} PUBLIC ${ARGN})
endfunction()

set(PROJECT_WARNINGS -Wall -Wextra -Werror -Wshadow=local -Wnon-virtual-dtor -Woverloaded-virtual -Wno-missing-field-initializers)

# program(NAME SOURCES... USES LAYERS...): an executable in build/bin.
function(program name)
  cmake_parse_arguments(p "" "" "USES" ${ARGN})
  add_executable(${name} ${p_UNPARSED_ARGUMENTS})
  if(SANITIZE)
    target_sources(${name} PRIVATE ${CMAKE_SOURCE_DIR}/tests/support/leaks.cpp)
  endif()
  target_compile_options(${name} PRIVATE ${PROJECT_WARNINGS})
  target_link_libraries(${name} PRIVATE ${p_USES})
endfunction()

# rules(NAME USES...): the tests in tests/NAME/*_test.cpp as the program test_NAME, run from the project's folder.
function(rules name)
  file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${name}/*_test.cpp)
  if(sources)
    program(test_${name} ${sources} USES ${ARGN} GTest::gmock GTest::gtest_main)
    add_test(NAME ${name} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
  endif()
endfunction()
