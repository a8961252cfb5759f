#pragma once

// Where windows stand on the running scene: a higher one covers a lower one, and of two equal ones the later
// covers the earlier.
inline constexpr int ZORDER_MAINGAME = 10000;
inline constexpr int ZORDER_DEFENCE_WINDOW = 10001;
inline constexpr int ZORDER_MANOR = 10001;  // most feature windows
inline constexpr int ZORDER_TASK = 10001;
inline constexpr int ZORDER_MATCH_PLAYER = 10002;
inline constexpr int ZORDER_MAIN_SHOP = 10003;
inline constexpr int ZORDER_NOTICE = 10005;
inline constexpr int ZORDER_TEMP_HIGH = 10005;  // unlock shows
inline constexpr int ZORDER_GUIDE = 20000;
inline constexpr int ZORDER_ANNOUNCE = 20001;
inline constexpr int ZORDER_MAIN_DAILOG = 20002;
inline constexpr int ZORDER_MUM_LOADING = 30002;  // the spinner that blocks the screen

// Tags by which one child of the running scene is found again.
inline constexpr int TAG_MAINGAME = 9999;
inline constexpr int TAG_NET_SUSPEND = 1999;  // the dialog that offers a new login
inline constexpr int TAG_COPYPANE = 3000;
inline constexpr int TAG_MAILPANE = 3001;
inline constexpr int TAG_MUM_LOADING = 30003;  // the order of toasts, above the spinner
inline constexpr int TAG_FIRST_PLAYER_ANI = 121;
