# Everything the project uses from outside, all of it packages of the system (tools/packages names them).
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
set(Protobuf_PROTOC_EXECUTABLE /usr/bin/protoc)  # another one in the PATH would not fit the library
find_package(Protobuf REQUIRED)
find_package(OpenSSL REQUIRED)
find_package(nlohmann_json REQUIRED)
find_package(pugixml REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
pkg_check_modules(SDL REQUIRED IMPORTED_TARGET sdl2 SDL2_image SDL2_mixer)
pkg_check_modules(FREETYPE REQUIRED IMPORTED_TARGET freetype2)
pkg_check_modules(GLES REQUIRED IMPORTED_TARGET glesv2)
pkg_check_modules(CURL REQUIRED IMPORTED_TARGET libcurl)
pkg_check_modules(ARCHIVE REQUIRED IMPORTED_TARGET libarchive)
pkg_check_modules(PANGO REQUIRED IMPORTED_TARGET pangocairo)

# GCC's own library that finds the file and line of an address. Clang knows where it lies, but not its header.
find_library(BACKTRACE backtrace HINTS ${CMAKE_CXX_IMPLICIT_LINK_DIRECTORIES} REQUIRED)
cmake_path(GET BACKTRACE PARENT_PATH gcc_folder)
add_library(backtrace INTERFACE)
target_link_libraries(backtrace INTERFACE ${BACKTRACE} ${CMAKE_DL_LIBS})
target_compile_options(backtrace INTERFACE "SHELL:-idirafter ${gcc_folder}/include")
