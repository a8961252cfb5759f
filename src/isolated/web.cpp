/*
 * Turns named values into text such as a=1&b=2, which a GET carries after a ? in its address and a
 * POST as its body.
 */
#include "isolated/web.h"

#include <utility>

#include "native/http.h"
#include "zarn/text.h"

static std::string encode(const Form& form) {
  std::string text;
  for (const auto& [name, value] : form)
    text += (text.empty() ? "" : "&") + zarn::escape(name) + "=" + zarn::escape(value);
  return text;
}

void httpGet(const std::string& url, WebAnswer answer, const Form& form, double seconds) {
  // Without values the address goes out unchanged, with no ? at its end.
  http->httpGet(form.empty() ? url : url + "?" + encode(form), std::move(answer), seconds);
}

void httpPost(const std::string& url, WebAnswer answer, const Form& form, double seconds) {
  http->httpPost(url, std::move(answer), encode(form), seconds);
}
