/*
 * Chooses which frames of a step to picture and gathers the pictures on contact sheets. Before
 * each frame, Update looks the step up in the options; if the frame is wanted, it draws the
 * cameras, paints the finger over the picture and adds it to the open sheet. A sheet is written
 * once a picture belongs to another file, so the last one waits for a call of Save from outside.
 */
#include "tests/rehearsal/run/sheets.h"

#include <iomanip>

#include "engine/core/log.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "tests/rehearsal/child/child.h"

namespace Rehearsal {
namespace {

using engine::vec2;

/// A ring, or with no inner radius a disc, around a point of the screen.
void PaintRing(engine::Picture& picture, vec2 center, float inner, float outer, const engine::Color& color) {
  // Points of the screen count y from the bottom, rows of the picture from the top.
  center.y = static_cast<float>(picture.height) - center.y;
  const engine::ivec2 low = glm::max(engine::ivec2(center - outer), 0);
  const engine::ivec2 high = glm::min(engine::ivec2(center + outer + 2.0f), {picture.width, picture.height});
  for (int y = low.y; y < high.y; ++y) {
    for (int x = low.x; x < high.x; ++x) {
      const float distance = glm::distance(vec2(x, y) + 0.5f, center);
      // Both edges fade over one pixel. Half a pixel inside a radius that two rings share, each of
      // them covers half. An inner radius of 0 leaves the disc whole.
      const float cover = glm::clamp(std::min(outer - distance, distance - inner + 1), 0.0f, 1.0f) * color.a;
      const float channels[] = {color.r, color.g, color.b};
      std::uint8_t* pixel = picture.At(x, y);
      for (int i = 0; i < 3; ++i)
        pixel[i] = static_cast<std::uint8_t>(glm::mix(float(pixel[i]), 255 * channels[i], cover));
    }
  }
}

/// A fingertip as large as a child's on a tablet, and the way that it has just come.
void PaintFinger(engine::Picture& picture, const std::vector<vec2>& trail) {
  constexpr std::size_t kSamplesShown = 90;
  constexpr engine::Color kInk{0.1f, 0.3f, 1, 1}, kTip{0.1f, 0.3f, 1, 0.3f}, kRim{1, 1, 1, 1};
  const float radius = 0.04f * static_cast<float>(picture.height);
  for (const vec2& point : std::span(trail).last(std::min(trail.size(), kSamplesShown)))
    PaintRing(picture, point, 0, radius / 7, kInk);
  // From here on the trail must hold at least one point.
  PaintRing(picture, trail.back(), 0, radius, kTip);
  PaintRing(picture, trail.back(), radius * 0.7f, radius, kInk);
  PaintRing(picture, trail.back(), radius, radius * 1.15f, kRim);
}

/// "_03": of the sheets that so many moments take, the one with this frame. None where one sheet holds them all.
std::string PartOf(const std::vector<long>& moments, long frame) {
  constexpr std::size_t kMostOnOneSheet = 64, kOnEachOfSeveral = 12;
  if (moments.size() <= kMostOnOneSheet) return "";
  // Needs ascending moments. Of 65, the one at index 11 gives "_01" and the one at 12 gives "_02".
  const auto index = std::ranges::lower_bound(moments, frame) - moments.begin();
  return engine::Concat("_", std::setfill('0'), std::setw(2), std::size_t(index) / kOnEachOfSeveral + 1);
}

}  // namespace

std::string StepRecord::SheetName() const {
  std::string sheet = engine::Concat(std::setfill('0'), std::setw(3), number, "_", name);
  std::ranges::replace(sheet, '/', '_');
  return sheet;
}

std::vector<long> ChooseMoments(const StepRecord& step, int count) {
  std::vector<long> moments;
  // 10 frames and a count of 4 give 0, 3, 6 and 9. A count above the frames gives each frame once,
  // and a step without frames gives none.
  const long last = step.frames - 1, gaps = std::min<long>(count - 1, last);
  for (long i = 0; i <= gaps; ++i) moments.push_back(gaps > 0 ? last * i / gaps : 0);
  const auto showsTouch = [&](long frame) { return std::ranges::binary_search(step.touchFrames, frame); };
  if (moments.size() < 3 || step.touchFrames.empty() || std::ranges::any_of(moments, showsTouch)) return moments;
  // The middle touch replaces the nearest moment between the first and the last, which both stay:
  // 0, 3, 6, 9 with a touch at 8 become 0, 3, 8, 9, still ascending.
  const long touch = step.touchFrames[step.touchFrames.size() / 2];
  *std::ranges::min_element(moments.begin() + 1, moments.end() - 1, {},
                            [&](long frame) { return std::abs(frame - touch); }) = touch;
  return moments;
}

void Sheets::Update(const StepRecord& step, const std::string& caption, const Child& child) {
  // The count of frames already played is also the index, from 0, of the one about to come.
  const auto wanted = _options.moments.find(step.SheetName());
  if (wanted == _options.moments.end() || !std::ranges::count(wanted->second, step.frames)) return;
  const std::filesystem::path file = _options.pictures / (wanted->first + PartOf(wanted->second, step.frames) + ".png");
  if (file != _file) {
    Save();
    _file = file;
  }
  engine::Drawing::SetUnseen(false);
  engine::Camera::DrawAll();
  engine::Drawing::SetUnseen(true);
  engine::Picture picture = engine::Drawing::ReadScreen();
  if (child.IsFingerDown()) PaintFinger(picture, child.Trail());
  _sheet.Add(std::move(picture), engine::Concat(std::fixed, std::setprecision(1),
                                                static_cast<float>(step.frames) / _options.fps, " s  ", caption));
  // Names begin with the padded number, so up to 999 the last in order is the latest step. Its
  // sheet may still be unwritten here.
  _done = wanted->first == _options.moments.rbegin()->first && step.frames == wanted->second.back();
}

void Sheets::Save() {
  if (_sheet.Empty()) return;
  std::exchange(_sheet, engine::ContactSheet()).Save(_file);
  ++_count;
}

}  // namespace Rehearsal
