#pragma once

inline constexpr int HTTP_REQUEST_TIMEOUT = 6;  // seconds that the center server has for an answer
