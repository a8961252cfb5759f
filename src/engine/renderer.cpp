/*
 * Collects pictures as triangles in batches, joining those of one texture where the drawing order
 * allows, and hands them to OpenGL ES at a flush. add() turns a picture into six vertices in
 * screen points and lets batchFor() choose the batch. Dials, masks and clip changes flush first,
 * because uniforms, the mask's texture and the scissor hold for a whole draw call. Grey and
 * whitening travel in the vertices, so they may change between pictures without a flush. begin()
 * must precede a frame's drawing, and end() sends what still waits.
 */
#include "engine/renderer.h"

#include <SDL_opengles2.h>

#include <algorithm>
#include <cstddef>
#include <span>
#include <stdexcept>
#include <string>
#include <utility>

namespace {

// Bounds on the search for a batch that a picture can join.
constexpr std::size_t kMostBatchesPassed = 32, kMostBoxes = 32;

// Strict, so boxes that merely share an edge don't overlap and may be drawn in either order.
bool overlap(const Rect& a, const Rect& b) {
  return a.x < b.right() && b.x < a.right() && a.y < b.top() && b.y < a.top();
}

float area(const Rect& box) { return box.width * box.height; }

constexpr const char* kVertexShader = R"(
  attribute vec2 place;
  attribute vec2 at;
  attribute vec4 color;
  attribute float fade;
  uniform vec2 screen;
  varying vec2 spot;
  varying vec4 tint;
  varying float dull;
  void main() {
    spot = at;
    tint = color;
    dull = fade;
    gl_Position = vec4(place / screen * 2.0 - 1.0, 0.0, 1.0);
  })";

// `over` is the spot in a second picture that lies over the first.
constexpr const char* kFragmentHead = R"(
  #ifdef GL_FRAGMENT_PRECISION_HIGH
  precision highp float;
  #else
  precision mediump float;
  #endif
  uniform sampler2D picture, mask;
  uniform vec3 overX, overY;
  uniform float angle, rim;
  varying vec2 spot;
  varying vec4 tint;
  varying float dull;
  vec2 over() { return vec2(dot(overX, vec3(spot, 1.0)), dot(overY, vec3(spot, 1.0))); }
  void show(vec4 c) {
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), max(dull, 0.0));
    c.rgb = mix(c.rgb, vec3(c.a), max(-dull, 0.0));
    gl_FragColor = c;
  })";

// Most pictures come as they are, which costs a quarter less.
constexpr const char* kPlain = R"(
  void main() { gl_FragColor = texture2D(picture, spot); })";

constexpr const char* kTinted = R"(
  void main() { show(texture2D(picture, spot) * tint); })";

// The angle runs clockwise from -pi just right of the top, through 0 at the bottom, to pi. Points
// beyond the hand lose 65 percent of their brightness; the factor length(p) keeps the soft edge
// equally wide along the hand.
constexpr const char* kDial = R"(
  void main() {
    vec4 c = texture2D(picture, spot) * tint;
    vec2 p = over();
    float ahead = (atan(-p.x, -p.y) - angle) * length(p) * 24.0;  // of the hand, softened over a pixel or so
    c.rgb *= 1.0 - 0.65 * clamp(ahead, 0.0, 1.0);
    c.rgb *= 1.0 - rim * smoothstep(0.82, 0.92, length(p));
    show(c);
  })";

constexpr const char* kMasked = R"(
  void main() { show(texture2D(picture, spot) * tint * texture2D(mask, over()).a); })";

unsigned compile(unsigned kind, const std::string& source) {
  const unsigned shader = glCreateShader(kind);
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  int good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (!good) {
    char log[512] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    throw std::runtime_error(std::string("shader: ") + log);
  }
  return shader;
}

// The blending set in begin() expects this form. A red of 200 at an opacity of 128 becomes 200 *
// 128 / 255 = 100, rounded down.
Color premultiplied(Color c) {
  const auto part = [&c](int value) { return static_cast<std::uint8_t>(value * c.a / 255); };
  return {part(c.r), part(c.g), part(c.b), c.a};
}

// What a box around both covers beside them.
float waste(const Rect& a, const Rect& b) { return area(enclosing(a, b)) - area(a) - area(b); }

}  // namespace

struct Renderer::Program {
  explicit Program(const char* body) : id(glCreateProgram()) {
    const unsigned shaders[] = {compile(GL_VERTEX_SHADER, kVertexShader),
                                compile(GL_FRAGMENT_SHADER, std::string(kFragmentHead) + body)};
    for (const unsigned shader : shaders) glAttachShader(id, shader);
    // Fixed before linking, so that the layout set up once in begin() fits every program.
    glBindAttribLocation(id, 0, "place");
    glBindAttribLocation(id, 1, "at");
    glBindAttribLocation(id, 2, "color");
    glBindAttribLocation(id, 3, "fade");
    glLinkProgram(id);
    for (const unsigned shader : shaders) glDeleteShader(shader);
    screen = glGetUniformLocation(id, "screen");
    glUseProgram(id);
    // drawMasked() binds the mask to unit 1. Programs without a mask get the location -1, which GL
    // ignores.
    glUniform1i(glGetUniformLocation(id, "mask"), 1);
  }
  ~Program() { glDeleteProgram(id); }

  void set(const char* name, float value) const { glUniform1f(glGetUniformLocation(id, name), value); }
  // Passes the transform as two rows, each for a dot product with (x, y, 1). Like set(), it acts
  // on the program in use, so use() comes first.
  void setOver(const Transform& way) const {
    glUniform3f(glGetUniformLocation(id, "overX"), way.a, way.c, way.tx);
    glUniform3f(glGetUniformLocation(id, "overY"), way.b, way.d, way.ty);
  }

  unsigned id;
  int screen = 0;
};

Renderer::Renderer() { glGenBuffers(1, &buffer_); }

Renderer::~Renderer() { glDeleteBuffers(1, &buffer_); }

void Renderer::begin(Size points, int pixelWidth, int pixelHeight) {
  points_ = points;
  // The smaller ratio lets everything fit: 800 by 480 points on 1600 by 1200 pixels give 2, a
  // height of 960 and bars of 120 below and above.
  scale_ = std::min(static_cast<float>(pixelWidth) / points.width,
                    static_cast<float>(pixelHeight) / points.height);
  const int width = static_cast<int>(std::lround(points.width * scale_));
  const int height = static_cast<int>(std::lround(points.height * scale_));
  left_ = (pixelWidth - width) / 2;
  bottom_ = (pixelHeight - height) / 2;
  drawCalls_ = 0;
  gray_ = false;
  whitening_ = 0;
  clips_.clear();

  glViewport(left_, bottom_, width, height);
  // The scissor limits clearing, the viewport doesn't: with the scissor off, the bars turn black
  // too.
  glDisable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  // The attribute pointers below refer to the buffer bound at this moment; flush() only refills
  // it.
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  const auto attribute = [](unsigned index, int count, unsigned type, bool normalized, std::size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, count, type, normalized, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
  };
  attribute(0, 2, GL_FLOAT, false, offsetof(Vertex, place));
  attribute(1, 2, GL_FLOAT, false, offsetof(Vertex, spot));
  attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
  attribute(3, 1, GL_FLOAT, false, offsetof(Vertex, fade));
}

void Renderer::end() { flush(); }

void Renderer::draw(const Picture& picture, const Transform& node, Color color) { add(picture, node, color); }

void Renderer::drawDial(const Picture& picture, const Transform& node, Color color, float angle, bool rim) {
  // The last flush here draws all that waits with the dial's program, so earlier pictures must go
  // out before.
  flush();
  const Program& program = use(Shade::dial);
  // Leads from the texture back to the picture's points, and from its box to the square from -1 to
  // 1.
  program.setOver(Transform::between(picture.box, {-1, -1, 2, 2}) * picture.toTexture.inverse());
  // At -pi, points just right of the top would be barely ahead of the hand and keep a light
  // streak. Doubled, the hand is at least pi away from every point's angle.
  program.set("angle", std::fabs(angle) < 3.14F ? angle : angle * 2);  // well past the seam at the top
  program.set("rim", rim ? 1 : 0);
  add(picture, node, color);
  flush(Shade::dial);
}

void Renderer::drawMasked(const Picture& picture, const Transform& node, Color color, const Picture& mask) {
  flush();
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, mask.texture->handle());
  glActiveTexture(GL_TEXTURE0);
  use(Shade::masked).setOver(mask.toTexture * picture.toTexture.inverse());
  // Cut to what both boxes share, so that the lookup stays within the mask's part of its texture.
  add({picture.texture, common(picture.box, mask.box), picture.toTexture}, node, color);
  flush(Shade::masked);
}

void Renderer::fill(const Rect& box, const Transform& node, Color color) {
  // This transform sends every corner to (0.5, 0.5), the middle of the one-pixel texture, so the
  // tint alone makes the colour.
  draw({&white_, box, {0, 0, 0, 0, 0.5F, 0.5F}}, node, color);
}

void Renderer::line(Point from, Point to, float width, const Transform& node, Color color) {
  const Point way = to - from;
  const float length = way.length();
  if (length == 0) return;
  const Point along = way * (1 / length);
  // A box lying along the x axis is turned onto the line: from (0, 0) to (3, 4) the length is 5,
  // its x axis becomes (0.6, 0.8) and its y axis (-0.8, 0.6).
  fill({0, -width / 2, length, width}, node * Transform{along.x, along.y, -along.y, along.x, from.x, from.y},
       color);
}

bool Renderer::Batch::overlaps(const Rect& box) const {
  return std::ranges::any_of(covered, [&box](const Rect& own) { return overlap(own, box); });
}

// Two characters of 10 by 10 with a gap of 5 need a box of 25 by 10, which wastes 50 of the 100
// allowed; a gap of 15 wastes 150 and doesn't continue.
bool Renderer::Batch::continues(const Rect& box) const {
  return !covered.empty() && waste(covered.back(), box) <= std::min(area(covered.back()), area(box));
}

// The boxes may cover more than the pictures but never less: a false overlap costs a draw call, a
// missed one would spoil the drawing order.
void Renderer::Batch::cover(const Rect& box) {
  if (continues(box)) {
    covered.back() = enclosing(covered.back(), box);
  } else if (covered.size() < kMostBoxes) {
    covered.push_back(box);
  } else {
    Rect& nearest = *std::ranges::min_element(covered, {}, [&](const Rect& own) { return waste(own, box); });
    nearest = enclosing(nearest, box);
  }
}

// The earliest in which the picture is not drawn under something that came before it: that leaves the most
// room for the pictures that will lie on this one. The next character of a text needs no search.
Renderer::Batch& Renderer::batchFor(Texture* texture, const Rect& box) {
  Batch* earliest = nullptr;
  for (std::size_t passed = 0; passed < std::min(waiting_, kMostBatchesPassed); ++passed) {
    Batch& batch = batches_[waiting_ - 1 - passed];
    if (batch.texture == texture) earliest = &batch;
    // Further back, the picture would end up under what this batch covers. The texture is compared
    // first because a batch keeps its own order, so a picture may join one that it overlaps.
    if ((earliest && passed == 0 && batch.continues(box)) || batch.overlaps(box)) break;
  }
  if (earliest) return *earliest;
  if (waiting_ == batches_.size()) batches_.emplace_back();
  // Taken after emplace_back(), which may move the batches; the reference must not outlast the
  // next call.
  Batch& batch = batches_[waiting_++];
  batch.texture = texture;
  batch.tinted = false;
  batch.vertices.clear();
  batch.covered.clear();
  return batch;
}

void Renderer::add(const Picture& picture, const Transform& node, Color color) {
  const Rect& box = picture.box;
  const Color tint = premultiplied(color);
  // One number carries both effects: a whitening of 0.3 becomes -0.3 and outranks grey.
  const float fade = whitening_ > 0 ? -whitening_ : gray_ ? 1.0F : 0.0F;
  const auto corner = [&](float x, float y) {
    return Vertex{node({x, y}), picture.toTexture({x, y}), tint, fade};
  };
  const Vertex lowLeft = corner(box.x, box.y), lowRight = corner(box.right(), box.y);
  const Vertex highLeft = corner(box.x, box.top()), highRight = corner(box.right(), box.top());
  const auto [left, right] =
      std::minmax({lowLeft.place.x, lowRight.place.x, highLeft.place.x, highRight.place.x});
  const auto [low, high] =
      std::minmax({lowLeft.place.y, lowRight.place.y, highLeft.place.y, highRight.place.y});
  const Rect onScreen{left, low, right - left, high - low};
  if (!overlap(onScreen, {0, 0, points_.width, points_.height})) return;

  Batch& batch = batchFor(picture.texture, onScreen);
  batch.cover(onScreen);
  // One such picture switches the whole batch to the tinted program, where white and a fade of 0
  // leave the others unchanged.
  batch.tinted |= fade != 0 || color != Color{};
  batch.vertices.insert(batch.vertices.end(), {lowLeft, lowRight, highLeft, highLeft, lowRight, highRight});
}

void Renderer::pushClip(const Rect& screen) {
  flush();
  // Already cut by those around it, so applyClip() needs only the last.
  clips_.push_back(clips_.empty() ? screen : common(screen, clips_.back()));
  applyClip();
}

// Needs a pushClip() before it. What waits was drawn inside the clip and must go out while it
// holds.
void Renderer::popClip() {
  flush();
  clips_.pop_back();
  applyClip();
}

void Renderer::applyClip() {
  if (clips_.empty()) return glDisable(GL_SCISSOR_TEST);
  const Rect& clip = clips_.back();
  const auto pixel = [this](float points) { return static_cast<int>(std::lround(points * scale_)); };
  glEnable(GL_SCISSOR_TEST);
  // Edges are rounded, not sizes, so neighbouring clips meet exactly: at scale 1.5, points 1 to 2
  // become pixels 2 to 3, while a rounded width would be 2.
  glScissor(left_ + pixel(clip.x), bottom_ + pixel(clip.y), pixel(clip.right()) - pixel(clip.x),
            pixel(clip.top()) - pixel(clip.y));
}

const Renderer::Program& Renderer::use(Shade shade) {
  // In the order of Shade, whose value is the index here and in programs_.
  constexpr const char* bodies[] = {kPlain, kTinted, kDial, kMasked};
  const auto kind = static_cast<std::size_t>(shade);
  auto& program = programs_[kind];
  if (!program) program = std::make_unique<Program>(bodies[kind]);
  glUseProgram(program->id);
  glUniform2f(program->screen, points_.width, points_.height);
  return *program;
}

void Renderer::flush(Shade shade) {
  for (const Batch& batch : std::span(batches_).first(std::exchange(waiting_, 0))) {
    // Only the plain program ignores tint and fade; the dial's and the mask's apply them anyway.
    use(shade == Shade::plain && batch.tinted ? Shade::tinted : shade);
    glBindTexture(GL_TEXTURE_2D, batch.texture->handle());
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(batch.vertices.size() * sizeof(Vertex)),
                 batch.vertices.data(), GL_STREAM_DRAW);
    glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(batch.vertices.size()));
    ++drawCalls_;
  }
}
