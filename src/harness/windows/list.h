// A line for each feature that has such windows: a function `HarnessWindows shopWindows()` in a file beside
// this one. Whoever includes this list says what WINDOWS means.
WINDOWS(juexingWindows)
WINDOWS(yongbingWindows)
WINDOWS(zhujiemianWindows)
WINDOWS(huodongWindows)
WINDOWS(jueseWindows)
WINDOWS(fubenWindows)
WINDOWS(liaotianWindows)
WINDOWS(shopWindows)
WINDOWS(zhandouWindows)
WINDOWS(lingdiWindows)
WINDOWS(yaosaiWindows)
WINDOWS(jingjichangWindows)
