/*
 * Answers HTTP requests from this machine by handing each to the site registered for the first
 * part of its path. Bytes gather per link until parse finds a complete request; answer then names
 * it, writes it to the journal, applies a fault if one was ordered, and asks the site for a page.
 * A refusal is a thrown Page, which welcome catches and sends like an ordinary one. send closes
 * the link after the page, at once or after a slow delivery. Links left waiting or served slowly
 * are kept in held_.
 */
#include "web.h"

#include <algorithm>
#include <charconv>
#include <filesystem>
#include <optional>

#include "agenda.h"
#include "center.h"
#include "engine/entry.h"
#include "faults.h"
#include "journal.h"
#include "link.h"
#include "zarn/text.h"

namespace {

// In bytes, 16384 and 65536. A longer head gets 431, a longer POST body 413; a form in the address
// counts towards the head.
constexpr std::size_t kMostHeader = 16 << 10, kMostForm = 64 << 10;

// What is said of the player and his device.
constexpr const char* kIdentifiers[] = {"account", "accountid", "device_code", "rolename", "uid"};

std::map<std::string, std::string> parseForm(std::string_view text) {
  std::map<std::string, std::string> form;
  for (const auto& pair : zarn::split(text, "&")) {
    // Splitting comes before unescaping, so an escaped "&" or "=" stays part of its value. The min
    // calls keep substr within the text when there is no "=": "a=1&b" gives a the value "1" and b
    // an empty one. Of a repeated name the last value stays.
    const std::size_t equals = std::min(pair.find('='), pair.size());
    form[zarn::unescape(pair.substr(0, equals))] =
        zarn::unescape(pair.substr(std::min(equals + 1, pair.size())));
  }
  return form;
}

std::map<std::string, std::string> parseHeaders(const std::vector<std::string>& lines) {
  std::map<std::string, std::string> headers;
  for (const auto& line : lines) {
    const std::size_t colon = std::min(line.find(':'), line.size());
    std::string name = line.substr(0, colon);
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
    headers[name] = zarn::trim(std::string_view(line).substr(std::min(colon + 1, line.size())));
  }
  return headers;
}

// Nothing until the request is complete. A malformed one throws the page that refuses it.
std::optional<Web::Request> parse(std::string_view text) {
  constexpr std::string_view kEnd = "\r\n\r\n";
  const std::size_t end = text.find(kEnd);
  // While the end is not found yet, min yields the length so far, so a head that never ends is
  // refused and does not gather without limit.
  if (std::min(end, text.size()) > kMostHeader) throw Web::Page{431};
  if (end == text.npos) return std::nullopt;
  const auto lines = zarn::explode(text.substr(0, end), "\r\n");
  const auto words = zarn::explode(lines[0], " ");
  if (words.size() != 3 || !words[1].starts_with('/') || !words[2].starts_with("HTTP/1."))
    throw Web::Page{400};

  // Looking up a missing header adds an empty one, which the checks below treat as absent.
  // References into a map stay valid through such insertions.
  auto headers = parseHeaders(lines);
  const std::string& host = headers["host"];
  const auto fits = [](unsigned char c) { return std::isalnum(c) || c == '.' || c == ':' || c == '-'; };
  if (host.empty() || !std::all_of(host.begin(), host.end(), fits)) throw Web::Page{400};
  // Any page of the web can make the player's browser ask here, also under a name of its own. Of a page that
  // opens a WebSocket the browser tells only the origin.
  const std::string name = host.substr(0, host.find(':'));
  const std::string &from = headers["sec-fetch-site"], &origin = headers["origin"];
  const bool isOwn = (from.empty() || from == "none" || from == "same-origin") &&
                     (origin.empty() || origin == "http://" + host);
  if ((name != "127.0.0.1" && name != "localhost") || !isOwn) throw Web::Page{403};

  const std::size_t query = std::min(words[1].find('?'), words[1].size());
  std::string_view form = std::string_view(words[1]).substr(std::min(query + 1, words[1].size()));
  // The body replaces a form in the address; the two are not merged.
  if (words[0] == "POST") {
    const std::string& length = headers["content-length"];
    std::size_t size = 0;
    // A missing, negative, non-numeric or overflowing length ends here, since from_chars reports
    // an error for each.
    if (std::from_chars(length.data(), length.data() + length.size(), size).ec != std::errc())
      throw Web::Page{411};
    if (size > kMostForm) throw Web::Page{413};
    form = text.substr(end + kEnd.size());
    // The next bytes start the parsing anew from the head, as nothing is remembered between calls.
    // Bytes beyond the stated length are ignored.
    if (form.size() < size) return std::nullopt;
    form = form.substr(0, size);
  } else if (words[0] != "GET") {
    throw Web::Page{405};
  }
  return Web::Request{words[1].substr(0, query), parseForm(form), host};
}

// "center.login" for the act "login" at /center, "client.pel" for the file /client/pel.conf.
std::string nameOf(const std::string& place, const Web::Request& request) {
  // "act" goes before "m" if both are given. With neither, the path's last part serves, so a bare
  // /center is called "center.center".
  for (const char* field : {"act", "m"}) {
    if (const auto act = request.form.find(field); act != request.form.end())
      return place + "." + act->second;
  }
  return place + "." + std::filesystem::path(request.path).stem().string();
}

// A body that is no JSON object or array, also one that fails to parse, is described by its status
// and size alone.
Json describe(const Web::Page& page) {
  const Json body = Json::parse(page.body, nullptr, /*allow_exceptions=*/false);
  return body.is_structured() ? body : Json{{"status", page.status}, {"bytes", page.body.size()}};
}

}  // namespace

// acceptor_ is declared last, so the places and held links exist before a connection can arrive
// and are still there while the acceptor is destroyed.
Web::Web(int port)
    : acceptor_(std::make_unique<Acceptor>(port, [this](const auto& link) { welcome(*link); })) {}

// Defined here because the header merely declares Acceptor, and the unique_ptr needs the full type
// to delete it.
Web::~Web() = default;

int Web::port() const { return acceptor_->port(); }

void Web::add(const std::string& place, Site site, std::set<std::string> acts) {
  places_[place] = {std::move(site), std::move(acts)};
}

bool Web::serves(const std::string& name) const {
  // "center" asks for the place alone, "center.login" also for the act. A place with an empty set
  // of acts takes whatever act is named.
  const std::size_t dot = std::min(name.find('.'), name.size());
  const auto place = places_.find(name.substr(0, dot));
  if (place == places_.end()) return false;
  const std::set<std::string>& acts = place->second.acts;
  return dot == name.size() || acts.empty() || acts.contains(name.substr(dot + 1));
}

void Web::welcome(Link& link) {
  // The text and the flag live in the callback, one pair for each link. Once a request is complete
  // the flag makes later bytes go unread, so a link gets no second answer.
  link.onReceive = [this, &link, text = std::string(), whole = false](std::string_view bytes) mutable {
    if (whole) return;
    text += bytes;
    try {
      auto request = parse(text);
      whole = request.has_value();
      if (whole) answer(link, std::move(*request));
    } catch (const Page& refusal) {
      send(link, refusal, 0);
    } catch (const std::exception& error) {
      reportError("web request", error);
      send(link, {500}, 0);
    }
  };
}

void Web::answer(Link& link, Request request) {
  // For "/client/pel.conf" the second slash is at 7, so 6 characters from 1 give "client". Without
  // a second slash the count is huge and substr takes the rest.
  const auto place = places_.find(request.path.substr(1, request.path.find('/', 1) - 1));
  if (place == places_.end()) throw Page{404};
  const std::string name = nameOf(place->first, request);
  for (const char* identifier : kIdentifiers) {
    const auto given = request.form.find(identifier);
    if (given != request.form.end() && given->second.size() > kLongestIdentifier) throw Page{400};
  }
  journal->received(name, request.form);

  const Fault fault = faults->take(name);
  if (fault.kind == Fault::close) return link.close();
  // Sharing the link keeps it alive and unanswered after this call; held() counts it until it
  // closes.
  if (fault.kind == Fault::drop) return held_.push_back(link.shared_from_this());
  if (fault.kind == Fault::refuse) request.refusal = fault.code ? fault.code : 404;
  // A code from 400 to 599 is sent as the HTTP status without asking the site. Another code
  // reaches the site in request.refusal, for it to refuse in its own way.
  const bool byServer = request.refusal >= 400 && request.refusal < 600;
  Page page = byServer ? Page{request.refusal} : place->second.site(request);
  // The site has already done its work here; just the body is replaced, and the status stays.
  if (fault.kind == Fault::garble) page.body = fault.text;
  if (journal->isOpen()) journal->sent(name, describe(page));
  send(link, page, fault.seconds);
}

void Web::send(Link& link, const Page& page, double seconds) {
  const std::string bytes = "HTTP/1.1 " + std::to_string(page.status) +
                            " -\r\nConnection: close\r\nContent-Length: " + std::to_string(page.body.size()) +
                            "\r\n\r\n" + page.body;
  if (seconds == 0) {
    link.write(bytes);
    return link.close();
  }
  // Bit by bit, as through a slow network, so that the client's progress bar moves.
  const auto held = link.shared_from_this();
  held_.push_back(held);
  constexpr std::size_t parts = 20;
  for (std::size_t i = 0; i < parts; ++i) {
    // Multiplying before dividing loses no byte to rounding: 90 bytes are cut at 0, 4, 9 and so on
    // up to 90. Over 10 seconds a part leaves every half second, the last at the end.
    const std::size_t from = bytes.size() * i / parts, to = bytes.size() * (i + 1) / parts;
    agenda->in(seconds * static_cast<double>(i + 1) / static_cast<double>(parts),
               [held, part = bytes.substr(from, to - from), last = i + 1 == parts] {
                 held->write(part);
                 if (last) held->close();
               });
  }
}

int Web::held() {
  // Closed links stay in the list until this call removes them. Slow answers still under way count
  // as well, since send puts them there too.
  std::erase_if(held_, [](const auto& link) { return !link->isOpen(); });
  return static_cast<int>(held_.size());
}
