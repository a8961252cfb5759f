#pragma once

// Pages of the iOS store; %s is the application's number there.
inline constexpr const char* PLATEFORM_IOS_SHOP_URL = "https://itunes.apple.com/app/id%s";
inline constexpr const char* PLATEFORM_IOS_SOFTWARE_URL = "itms-apps://itunes.apple.com/app/id%s";
inline constexpr const char* PLATEFORM_IOS_REVIEWS_URL =
    "itms-apps://itunes.apple.com/WebObjects/MZStore.woa/wa/"
    "viewContentsUserReviews?type=Purple+Software&id=%s";
inline constexpr const char* PLATEFORM_IOS_REVIEWS_IOS7_URL = "itms-apps://itunes.apple.com/app/id%s";
