#include "launcher.h"

#include <algorithm>

#include "engine/files.h"
#include "orders.h"
#include "pack.h"
#include "zarn/text.h"

namespace fs = std::filesystem;

namespace {

constexpr const char* kExtra = "extra.";  // begins the versions of the world map's packs
constexpr int kMostExtras = 3;

const Json& idOf(const Json& row) { return row.is_array() ? row.at(0) : row.at("id"); }

// A package's file holds only what is new. It is merged into the game's own file, a table by the ids of its
// rows.
std::string contentFor(const fs::path& file, const std::string& name) {
  const std::string content = readFile(file).value();
  const auto own = files->read(name);
  if (!own || file.extension() != ".json") return content;
  Json whole = parseCommented(*own);
  const Json news = parseCommented(content);
  if (whole.is_object()) whole.merge_patch(news);
  if (whole.is_array()) {
    for (const Json& row : news) {
      const auto old = std::ranges::find(whole, idOf(row), idOf);
      if (old == whole.end()) {
        whole.push_back(row);
      } else {
        *old = row;
      }
    }
  }
  return whole.dump(1);
}

std::string packFolder(const fs::path& folder) {
  std::vector<PackedFile> items;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    const std::string name = entry.path().lexically_relative(folder).generic_string();
    items.push_back({name, contentFor(entry.path(), name)});
  }
  return pack(items);
}

}  // namespace

Launcher::Launcher(const fs::path& packages) {
  for (const auto& entry : fs::directory_iterator(packages))
    packages_[entry.path().filename().string()] = packFolder(entry.path());
  for (int number = 1; number <= kMostExtras; ++number) {
    const std::string version = kExtra + std::to_string(number);
    packages_[version] = pack({{"resource/worldmap/" + version + ".json", "{}"}});
  }

  web->add("client", [this](const auto& request) { return Web::Page{200, document(request.host).dump(1)}; });
  web->add("package", [this](const auto& request) {
    const std::string version = fs::path(request.path).stem().string();
    return packages_.contains(version) ? Web::Page{200, served(version)} : Web::Page{404};
  });
  const auto tellNotice = [this](const auto&) {
    const Json param =
        notice_.empty() ? Json{{"retCode", -1}} : Json{{"retCode", 0}, {"id", 1}, {"content", notice_}};
    return Web::Page{200, Json{{"param", param}}.dump()};
  };
  web->add("datacenter", tellNotice, {"clientlog", "content", "firstfight"});
  orders->add("conf", [this](const std::string& changes) {
    changes_.push_back(Json::parse(changes));
    return "ok";
  });
  orders->add("package", [this](const std::string& rest) {
    const auto [version, how] = cutWord(rest);
    damage(version, how);
    return "ok";
  });
  orders->add("extras", [this](const std::string& count) {
    extras_ = static_cast<int>(toNumber(count));
    return "ok";
  });
  orders->add("notice", [this](const std::string& text) {
    notice_ = text;
    return "ok";
  });
}

void Launcher::clear() {
  changes_.clear();
  damaged_.clear();
  notice_.clear();
  extras_ = 0;
}

Json Launcher::document(const std::string& host) const {
  Json document = parseCommented(
      zarn::replaceAll(files->read("resource/client.json").value(), "{web}", "http://" + host));
  for (auto& record : document) {
    if (!record.is_object() || !record.contains("res")) continue;
    std::map<std::string, std::string> last;  // the version, by chain
    for (int extras = 0; const auto& [version, bytes] : packages_) {
      const bool isExtra = version.starts_with(kExtra);
      if (isExtra && ++extras > extras_) continue;
      const std::string name = isExtra ? "addition" : "res";
      Json& chain = record[name];
      (last.contains(name) ? chain[last[name]] : chain)["next"] = version;
      chain[version] = {{"url", "http://" + host + "/package/" + version + ".tgz"},
                        {"md5", md5(served(version))}};
      last[name] = version;
    }
  }
  for (const Json& change : changes_) document.merge_patch(change);
  return document;
}

const std::string& Launcher::served(const std::string& version) const {
  const auto damaged = damaged_.find(version);
  return damaged == damaged_.end() ? packages_.at(version) : damaged->second;
}

// The digest in the document still fits, so the client has to notice the fault in the package itself.
void Launcher::damage(const std::string& version, const std::string& how) {
  const std::string& good = packages_.at(version);
  if (how == "path") {
    damaged_[version] = pack({{"../escaped", "x"}});
  } else if (how == "link") {
    damaged_[version] = pack({{"resource", "", "/tmp"}, {"resource/escaped", "x"}});
  } else if (how == "bomb") {
    damaged_[version] = packZeros("zeros", std::int64_t{10} << 30);
  } else if (how == "cut") {
    damaged_[version] = good.substr(0, good.size() / 2);
  } else {
    throw std::runtime_error("a package can have a path, a link or a bomb, or be cut");
  }
}
