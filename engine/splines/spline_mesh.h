#pragma once

#include <vector>

#include "engine/drawing/renderer.h"
#include "engine/splines/spline.h"

namespace engine {

/// One body along a spline, of which a stretch is seen. Each has its own material of the renderer.
struct SplineChannel {
  REFLECTED_RECORD(SplineChannel)

  float from = 0;  // of the spline's length, from 0 to 1
  float to = 1;
  std::vector<float> radii{0.005f};  // metres, from the tail to the head of the stretch; one for all of it
  vec2 flatness{1, 1};               // width and height of the cross-section
  float ripple = 0;                  // the share of the radius by which rings swell: minced meat, a hose
  float rippleLength = 0.01f;        // metres from ring to ring
  int around = 12;                   // faces around it
  int steps = 24;                    // and along it
};

/// Something long and round that lies along a spline and bends with it: a stream of sauce that runs out of a bottle, a
/// hose that is pulled out of the sink, strands of minced meat.
///
///     {"type": "engine.SplineMesh", "_spline": "Stream", "_materials": [{"color": "#d02818", "gloss": 0.9}],
///      "_channels": [{"radii": [0.002, 0.004], "to": 0.03}]}
class SplineMesh : public Renderer {
  REFLECTED(SplineMesh)
 public:
  Spline* GetSpline() const { return _spline.Get(); }
  void SetSpline(Spline* spline) { _spline = spline; }

  // The stretch of a channel that is seen, as fractions of the spline's length.
  float ClipFrom(int channel = 0) const { return Channel(channel).from; }
  float ClipTo(int channel = 0) const { return Channel(channel).to; }
  void SetClipFrom(float from, int channel = 0) { SetClip(from, ClipTo(channel), channel); }
  void SetClipTo(float to, int channel = 0) { SetClip(ClipFrom(channel), to, channel); }
  void SetClip(float from, float to, int channel = 0);

  Bounds GetBounds() const override { return Shape().GetBounds(); }
  void Draw(std::vector<DrawItem>& items, const View& view) override;

 private:
  const SplineChannel& Channel(int index) const { return _channels.at(static_cast<std::size_t>(index)); }
  /// In the world, as the spline lies now.
  const Mesh& Shape() const;
  void AddChannel(MeshData& data, const SplineChannel& channel) const;

  Ref<Spline> _spline;
  std::vector<SplineChannel> _channels{1};

  mutable Mesh _shape;
  mutable Ref<Spline> _builtAlong;
  mutable int _builtVersion = -1;  // -1: to be built anew
};

}  // namespace engine
