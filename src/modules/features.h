// Every feature, a line each: the function in its feature.cpp that makes its models, services and
// controllers. Controllers hear a notification, and models are cleared, in this order. A constructor must not
// use another feature. The boot includes this list with its own meaning of FEATURE.
FEATURE(makeJuese)
FEATURE(makeZhanghao)
FEATURE(makeXitong)
FEATURE(makeLingdi)
FEATURE(makeJuexing)
FEATURE(makeLueduo)
FEATURE(makeZhujiemian)
