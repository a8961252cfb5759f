// Part of every program in a sanitizer build. What the graphics driver keeps until the end counts as lost
// once the driver is unloaded, so it stays.
extern "C" int dlclose(void*) { return 0; }
