#pragma once

// What players tap without being shown: the revival, and the results of a battle and of a draw.
inline constexpr const char* kObviousWays[] = {"jieguo01.anniu01",
                                               "deal1.back",
                                               "deal2.back",
                                               "deal3.back",
                                               "deal4.back",
                                               "deal5.back",
                                               "checkpoint_results5.textbutton1",
                                               "checkpoint_shengji",
                                               "fhanniu",
                                               "checkpoint_card_4"};

// The buttons that close what lies over the main screen, in the order in which they are tried.
inline constexpr const char* kWaysHome[] = {"guide_kaiqi", "jieguo.anniu01", "closeButton", "closepane",
                                            "fanhui",      "exitBtn",        "textbutton1"};
