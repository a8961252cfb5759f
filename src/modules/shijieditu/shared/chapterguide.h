#pragma once

// Opens the power guide of a chapter. Its buttons lead to the smithy and the training camp, and back to it.
void showChapterGuide(int chapter);
