#include <bag.pb.h>
#include <copy.pb.h>
#include <player.pb.h>
#include <system.pb.h>

#include <cstdlib>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/log.h"
#include "message/service.h"
#include "zarn/log.h"

// The game server may send anything. The result must not depend on how the bytes are cut into pieces, and a
// new connection must understand the next message.
namespace {

class Service : public BaseService {
 public:
  Service() { hear<pb::copy::onGetList, pb::player::Update, pb::system::onPing>(); }

  // The messages of one connection, whose bytes arrive in pieces of a given size.
  std::string receive(std::string_view bytes, std::size_t atOnce) {
    for (std::size_t at = 0; at < bytes.size(); at += atOnce) router->receive(bytes.substr(at, atOnce));
    router->NetOnClose();
    return std::exchange(heard_, {});
  }

 private:
  template <class... Replies>
  void hear() {
    (accept<Replies>([this](const auto& reply) { heard_ += pbc->pack(reply); }), ...);
  }

  std::string heard_;
};

Service& service() {
  static Owner owner;
  static Service* const made = [] {
    google::protobuf::SetLogHandler(nullptr);
    setLogSink([](std::string_view) {});
    owner.make<Clock>(Clock::Mode::stepped);
    owner.make<Files>(".");
    for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
    owner.make<zarn::DebugLog>(zarn::DebugLog::Options{.open = true});
    owner.make<Codec>();
    owner.make<Router>();
    return &owner.make<Service>();
  }();
  return *made;
}

// The input is a row of pieces: a byte that says whether a header leads the piece and which, its length, and
// its bytes.
std::string streamOf(std::string_view input) {
  const std::uint16_t ids[] = {pbc->lookup_id(*pb::copy::onGetList::descriptor()),
                               pbc->lookup_id(*pb::player::Update::descriptor()),
                               pbc->lookup_id(*pb::copy::getList::descriptor()),  // a request
                               pbc->lookup_id(*pb::bag::OnUse::descriptor()),     // of no service
                               0xFFFE};  // of no message, and like a mark
  std::string stream;
  while (input.size() >= 2) {
    const std::size_t kind = static_cast<unsigned char>(input[0]) % (std::size(ids) + 1);
    const std::string_view piece = input.substr(2, static_cast<unsigned char>(input[1]));
    input.remove_prefix(2 + piece.size());
    if (kind < std::size(ids)) {
      char header[Frame::kHeader];
      writeFrameHeader(header, ids[kind], piece.size());
      stream.append(header, sizeof header);
    }
    stream += piece;
  }
  return stream;
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
  Service& client = service();
  const std::string stream = streamOf({reinterpret_cast<const char*>(data), size});
  if (client.receive(stream, stream.size()) != client.receive(stream, 1 + size % 11)) std::abort();
  const std::string ping = pbc->pack(pb::system::onPing());
  if (client.receive(ping, 1) != ping) std::abort();
  return 0;
}
