#include <climits>
#include <cmath>
#include <vector>

#include "app/app.h"
#include "app/boot.h"
#include "engine/director.h"
#include "engine/log.h"
#include "message/router.h"

// Messages that are well formed, but say anything, meet the services, models and screens of a running game.
namespace {

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

// Makes messages of the input: a byte decides which, how often each field is there, and what it says.
class Author {
 public:
  Author(const unsigned char* data, std::size_t size) : next_(data), end_(data + size) {}

  bool hasMore() const { return next_ != end_; }

  std::unique_ptr<Message> write(const std::vector<const Message*>& kinds) {
    std::unique_ptr<Message> message(kinds[byte() % kinds.size()]->New());
    fill(*message);
    return message;
  }

 private:
  unsigned byte() { return hasMore() ? *next_++ : 0; }

  // Mostly what is an id, a level or a code somewhere.
  std::int64_t number() {
    constexpr std::int64_t bases[] = {0,    0,    0,   100,     200,          600,
                                      1000, 1000, -15, INT_MIN, INT_MAX - 15, LLONG_MAX - 15};
    const unsigned choice = byte();
    return bases[choice / 16 % std::size(bases)] + choice % 16;
  }
  double real() { return byte() == 255 ? NAN : static_cast<double>(number()) / 10; }
  std::string text() {
    const char* const words[] = {"a", "名", "%s", "%d", "\n", " ", "😀", "ACCEPTED"};
    std::string all;
    for (unsigned count = byte() % 4; count > 0; --count) all += words[byte() % std::size(words)];
    return all;
  }

  void fill(Message& message) {
    for (int i = 0; i < message.GetDescriptor()->field_count(); ++i) {
      const FieldDescriptor* field = message.GetDescriptor()->field(i);
      for (unsigned count = byte() % (field->is_repeated() ? 4 : 2); count > 0; --count) add(message, field);
    }
  }

  void add(Message& message, const FieldDescriptor* field) {
    using R = google::protobuf::Reflection;
    const R& fields = *message.GetReflection();
    const bool list = field->is_repeated();
    switch (field->cpp_type()) {
      case FieldDescriptor::CPPTYPE_INT32:
        return (fields.*(list ? &R::AddInt32 : &R::SetInt32))(&message, field, static_cast<int>(number()));
      case FieldDescriptor::CPPTYPE_INT64:
        return (fields.*(list ? &R::AddInt64 : &R::SetInt64))(&message, field, number());
      case FieldDescriptor::CPPTYPE_DOUBLE:
        return (fields.*(list ? &R::AddDouble : &R::SetDouble))(&message, field, real());
      case FieldDescriptor::CPPTYPE_BOOL:
        return (fields.*(list ? &R::AddBool : &R::SetBool))(&message, field, byte() % 2);
      case FieldDescriptor::CPPTYPE_STRING:
        return list ? fields.AddString(&message, field, text()) : fields.SetString(&message, field, text());
      case FieldDescriptor::CPPTYPE_MESSAGE:
        return fill(*(list ? fields.AddMessage(&message, field) : fields.MutableMessage(&message, field)));
      default:
        return;
    }
  }

  const unsigned char *next_, *end_;
};

// A game that has just begun, without any server.
class Game {
 public:
  Game() {
    director->replaceScene(Scene::create());
    app_.frame();
    boot(parts_);
    for (const auto* type : router->accepted())
      kinds_.push_back(google::protobuf::MessageFactory::generated_factory()->GetPrototype(type));
  }
  ~Game() { director->closeScenes(); }

  void hear(Author author) {
    while (author.hasMore()) {
      router->receive(pbc->pack(*author.write(kinds_)));
      for (int i = 0; i < 6; ++i) app_.frame();
    }
  }

 private:
  static std::filesystem::path newFolder() {
    auto folder = std::filesystem::temp_directory_path() / "fuzz_messages";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    return folder;
  }

  App app_{{.folder = newFolder(),
            .hidden = true,
            .stepped = true,
            .seed = 1,
            .settings = {{"server_type", "local"}}}};
  Owner parts_;
  std::vector<const Message*> kinds_;
};

}  // namespace

// A start costs as much as many inputs, so one game hears a hundred.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
  setLogSink([](std::string_view) {});
  static auto& game = *new std::optional<Game>;  // never ends: at the program's end its log is gone before it
  static int heard = 0;
  if (heard++ % 100 == 0) game.emplace();
  game->hear({data, size});
  return 0;
}
