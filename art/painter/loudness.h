#pragma once
#include "ogg_file.h"

// How loud the ear finds the loudest moment of the samples, in decibels by ITU-R BS.1770: it is nearly deaf
// to deep notes, and two speakers play. MOMENT is its length in seconds.
double loudness(const Samples& samples, double moment);

// The samples, brought to that loudness. Peaks that would become too loud for the encoder are rounded off.
Samples atLoudness(const Samples& samples, double wanted, double moment);
