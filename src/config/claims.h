#pragma once

// The three ways in which the server tells whether a gift can be taken.

// The month card, the level gifts and the gift for the first recharge.
namespace accept_status {
inline constexpr const char* kUnacceptable = "UNACCEPTABLE";  // not earned, or not bought
inline constexpr const char* kAcceptable = "ACCEPTABLE";
inline constexpr const char* kAccepted = "ACCEPTED";

constexpr const char* of(bool earned, bool taken) {
  return !earned ? kUnacceptable : taken ? kAccepted : kAcceptable;
}
}  // namespace accept_status

// The days of the sign-in.
namespace claim_code {
enum Code { claimed = 0, notYet = 1, claimable = 2 };
}

// The seven-day event and the limited gift.
namespace claim_state {
enum State { notYet = 1, claimed = 2, claimable = 3 };
}
