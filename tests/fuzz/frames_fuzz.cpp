#include <copy.pb.h>
#include <player.pb.h>
#include <system.pb.h>

#include <cstdlib>

#include "engine/files.h"
#include "message/service.h"
#include "zarn/say.h"

// The game server may send anything, cut anywhere. Whatever came, a connection that is new understands the
// next message.
namespace {

class Service : public BaseService {
 public:
  Service() {
    accept<pb::copy::onGetList>();
    accept<pb::player::Update>();
    accept<pb::system::onPing>([this](const auto&) { ++pings; });
  }
  int pings = 0;
};

Service& service() {
  static Owner owner;
  static Service* const made = [] {
    google::protobuf::SetLogHandler(nullptr);
    owner.make<Files>(".");
    for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
    owner.make<Codec>();
    owner.make<Router>();
    return &owner.make<Service>();
  }();
  return *made;
}

}  // namespace

// The input is a row of pieces: a byte that says what the piece is, its length, and its bytes.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
  service();
  std::string_view rest(reinterpret_cast<const char*>(data), size);
  while (rest.size() >= 2) {
    const auto kind = static_cast<unsigned char>(rest[0]);
    const std::string_view piece = rest.substr(2, static_cast<unsigned char>(rest[1]));
    rest.remove_prefix(2 + piece.size());
    if (kind >= 2) {
      char header[Frame::kHeader];
      const auto* const message =
          kind % 2 ? pb::copy::onGetList::descriptor() : pb::player::Update::descriptor();
      writeFrameHeader(header, pbc->lookup_id(*message), piece.size());
      router->receive({header, sizeof header});
    }
    router->receive(piece);
  }
  router->NetOnClose();
  const int before = service().pings;
  router->receive(pbc->pack(pb::system::onPing()));
  if (service().pings != before + 1) std::abort();
  return 0;
}
