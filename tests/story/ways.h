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
