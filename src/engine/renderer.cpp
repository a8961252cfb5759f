#include "engine/renderer.h"

#include <SDL_opengles2.h>

#include <algorithm>
#include <cstddef>
#include <stdexcept>
#include <string>

namespace {

constexpr std::size_t kMostQuads = 16'384;  // what 16-bit indices reach

constexpr const char* kVertexShader = R"(
  attribute vec2 place;
  attribute vec2 at;
  attribute vec4 color;
  uniform vec2 screen;
  varying vec2 spot;
  varying vec4 tint;
  void main() {
    spot = at;
    tint = color;
    gl_Position = vec4(place / screen * 2.0 - 1.0, 0.0, 1.0);
  })";

constexpr const char* kPlain = R"(
  void main() { gl_FragColor = texture2D(picture, spot) * tint; })";

constexpr const char* kGray = R"(
  void main() {
    vec4 c = texture2D(picture, spot) * tint;
    gl_FragColor = vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a);
  })";

constexpr const char* kSweep = R"(
  uniform vec4 area;   // of the picture in its texture
  uniform float angle;
  void main() {
    vec4 c = texture2D(picture, spot) * tint;
    vec2 p = (spot - area.xy) / area.zw * 2.0 - 1.0;
    float dark = atan(p.x, p.y) > angle ? 0.35 : 1.0;
#ifdef RIM
    dark *= 1.0 - smoothstep(0.82, 0.98, max(abs(p.x), abs(p.y)));
#endif
    gl_FragColor = vec4(c.rgb * dark, c.a);
  })";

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

Color premultiplied(Color c) {
  const auto part = [&c](int value) { return static_cast<std::uint8_t>(value * c.a / 255); };
  return {part(c.r), part(c.g), part(c.b), c.a};
}

}  // namespace

struct Renderer::Program {
  explicit Program(const char* fragment, const char* define = "") : id(glCreateProgram()) {
    const std::string head = std::string("precision mediump float;\n") + define +
                             "uniform sampler2D picture;\nvarying vec2 spot;\nvarying vec4 tint;\n";
    const unsigned shaders[] = {compile(GL_VERTEX_SHADER, kVertexShader),
                                compile(GL_FRAGMENT_SHADER, head + fragment)};
    for (const unsigned shader : shaders) glAttachShader(id, shader);
    glBindAttribLocation(id, 0, "place");
    glBindAttribLocation(id, 1, "at");
    glBindAttribLocation(id, 2, "color");
    glLinkProgram(id);
    for (const unsigned shader : shaders) glDeleteShader(shader);
    screen = glGetUniformLocation(id, "screen");
    area = glGetUniformLocation(id, "area");
    angle = glGetUniformLocation(id, "angle");
  }
  ~Program() { glDeleteProgram(id); }

  unsigned id;
  int screen, area, angle;
};

Renderer::Renderer() {
  programs_[static_cast<int>(Shade::plain)] = std::make_unique<Program>(kPlain);
  programs_[static_cast<int>(Shade::gray)] = std::make_unique<Program>(kGray);
  programs_[static_cast<int>(Shade::sweep)] = std::make_unique<Program>(kSweep);
  programs_[static_cast<int>(Shade::sweepRim)] = std::make_unique<Program>(kSweep, "#define RIM\n");

  std::vector<std::uint16_t> indices;
  indices.reserve(kMostQuads * 6);
  for (std::size_t first = 0; first < kMostQuads * 4; first += 4) {
    for (const int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<std::uint16_t>(first + corner));
  }
  glGenBuffers(1, &vertexBuffer_);
  glGenBuffers(1, &indexBuffer_);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]),
               indices.data(), GL_STATIC_DRAW);
  vertices_.reserve(kMostQuads * 4);
}

Renderer::~Renderer() {
  glDeleteBuffers(1, &vertexBuffer_);
  glDeleteBuffers(1, &indexBuffer_);
}

void Renderer::begin(Size points, int pixelWidth, int pixelHeight) {
  points_ = points;
  scale_ = std::min(static_cast<float>(pixelWidth) / points.width,
                    static_cast<float>(pixelHeight) / points.height);
  const int width = static_cast<int>(std::lround(points.width * scale_));
  const int height = static_cast<int>(std::lround(points.height * scale_));
  left_ = (pixelWidth - width) / 2;
  bottom_ = (pixelHeight - height) / 2;
  drawCalls_ = 0;
  gray_ = false;
  clips_.clear();

  glViewport(left_, bottom_, width, height);
  glDisable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
  const auto attribute = [](unsigned index, int count, unsigned type, bool normalized, std::size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, count, type, normalized, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
  };
  attribute(0, 2, GL_FLOAT, false, offsetof(Vertex, place));
  attribute(1, 2, GL_FLOAT, false, offsetof(Vertex, u));
  attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
}

void Renderer::end() { flush(); }

void Renderer::draw(Texture& texture, const Rect& from, const Rect& to, const Transform& transform,
                    Color color, Shade shade) {
  const Size size = texture.size();
  const float left = from.x / size.width, right = from.right() / size.width;
  const float upper = from.y / size.height, lower = from.top() / size.height;
  const Color tint = premultiplied(color);
  draw(texture,
       {Vertex{transform({to.x, to.y}), left, lower, tint},
        Vertex{transform({to.right(), to.y}), right, lower, tint},
        Vertex{transform({to.x, to.top()}), left, upper, tint},
        Vertex{transform({to.right(), to.top()}), right, upper, tint}},
       shade);
}

void Renderer::draw(Texture& texture, const Quad& quad, Shade shade) {
  if (gray_ && shade == Shade::plain) shade = Shade::gray;
  if (&texture != texture_ || shade != shade_ || vertices_.size() >= kMostQuads * 4) {
    flush();
    texture_ = &texture;
    shade_ = shade;
  }
  vertices_.insert(vertices_.end(), quad.begin(), quad.end());
}

void Renderer::drawSweep(Texture& texture, const Rect& from, const Rect& to, const Transform& transform,
                         float angle, bool rim) {
  const Shade shade = rim ? Shade::sweepRim : Shade::sweep;
  flush();
  const Program& program = use(shade);
  const Size size = texture.size();
  glUniform4f(program.area, from.x / size.width, from.y / size.height, from.width / size.width,
              from.height / size.height);
  glUniform1f(program.angle, angle);
  draw(texture, from, to, transform, {}, shade);
  flush();
}

void Renderer::fill(const Rect& to, const Transform& transform, Color color) {
  draw(white_, {0, 0, 1, 1}, to, transform, color);
}

void Renderer::pushClip(const Rect& screen) {
  flush();
  Rect clip = screen;
  if (!clips_.empty()) {
    const Rect& outer = clips_.back();
    const float x = std::max(clip.x, outer.x), y = std::max(clip.y, outer.y);
    clip = {x, y, std::max(0.0F, std::min(clip.right(), outer.right()) - x),
            std::max(0.0F, std::min(clip.top(), outer.top()) - y)};
  }
  clips_.push_back(clip);
  applyClip();
}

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
  glScissor(left_ + pixel(clip.x), bottom_ + pixel(clip.y), pixel(clip.right()) - pixel(clip.x),
            pixel(clip.top()) - pixel(clip.y));
}

const Renderer::Program& Renderer::use(Shade shade) {
  const Program& program = *programs_[static_cast<int>(shade)];
  glUseProgram(program.id);
  glUniform2f(program.screen, points_.width, points_.height);
  return program;
}

void Renderer::flush() {
  if (vertices_.empty()) return;
  use(shade_);
  glBindTexture(GL_TEXTURE_2D, texture_->handle());
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices_.size() * sizeof(Vertex)), vertices_.data(),
               GL_STREAM_DRAW);
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(vertices_.size() / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
  vertices_.clear();
  ++drawCalls_;
}
