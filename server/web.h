#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/the.h"

class Acceptor;
class Link;

// A small web server: GET, and POST with a form; one request a connection.
class Web {
 public:
  struct Request {
    std::string path;
    std::map<std::string, std::string> form;  // from the address or the body
    std::string host;                         // the server as the client knows it: "127.0.0.1:8080"
    int refusal = 0;  // 0, or the code with which the site has to refuse, because of an order
  };
  struct Page {
    int status = 200;
    std::string body;
  };
  using Site = std::function<Page(const Request& request)>;

  explicit Web(int port);
  ~Web();

  int port() const;

  // Answers everything below "/place". In orders a request is called "place.act", or by its file's name.
  // Where the acts are known, orders take no other.
  void add(const std::string& place, Site site, std::set<std::string> acts = {});
  bool serves(const std::string& name) const;  // a place, or with an act

  // Requests that still wait because it was so ordered.
  int held();

 private:
  struct Place {
    Site site;
    std::set<std::string> acts;
  };

  void welcome(Link& link);
  void answer(Link& link, Request request);
  void send(Link& link, const Page& page, double seconds);

  std::map<std::string, Place> places_;
  std::vector<std::shared_ptr<Link>> held_;
  std::unique_ptr<Acceptor> acceptor_;
};

inline constexpr The<Web> web;
