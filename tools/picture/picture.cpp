#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <exception>
#include <string>

#include "app/folders.h"
#include "engine/animation/animator.h"
#include "engine/cameras/framing.h"
#include "engine/cameras/virtual_camera.h"
#include "engine/capture/contact_sheet.h"
#include "engine/core/log.h"
#include "engine/data/operation.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/engine.h"
#include "engine/platform/files.h"
#include "engine/platform/screen.h"
#include "tools/picture/request.h"

// Draws a scene or a template without a screen, to look at while working on its data. Request::kUsage says how.

namespace PictureTool {
namespace {

using namespace engine;

constexpr float kFrame = 1.0f / 60;

SceneObject& FindByPath(const std::string& path) {
  const std::size_t slash = path.find('/');
  SceneObject* object = World::Current().FindObject(path.substr(0, slash), true);
  if (object && slash != path.npos) object = object->Find(path.substr(slash + 1));
  if (!object) throw std::runtime_error("there is no object " + path);
  return *object;
}

/// "Hand:t_grab", "f_grip=1.6".
void TellAnimators(const std::string& text) {
  const std::size_t colon = text.find(':'), start = colon == text.npos ? 0 : colon + 1, equals = text.find('=');
  const std::string name = text.substr(start, equals - start);
  const std::string value = equals == text.npos ? "true" : text.substr(equals + 1);
  bool known = false;
  for (Animator* animator :
       start ? FindByPath(text.substr(0, colon)).GetAllInChildren<Animator>() : World::Current().FindAll<Animator>()) {
    if (!animator->Controller() || animator->Controller()->FindParameter(name) < 0) continue;
    animator->SetFloat(name, value == "true" ? 1 : value == "false" ? 0 : std::stof(value));
    known = true;
  }
  if (!known) throw std::runtime_error("no running animator knows " + text);
}

void Perform(const Cue& cue) {
  if (cue.kind == Cue::Kind::Set) return TellAnimators(cue.text);
  if (cue.kind != Cue::Kind::Do) return FindByPath(cue.text).SetActive(cue.kind == Cue::Kind::Show);
  Scope scope;
  scope.file = "the command line";
  scope.roots = World::Current().Roots();
  Reading reading(Scenes::Current().Services().GetAssets(), scope);
  Operation operation;
  Codec<Operation>::Read(operation, Document::Parse('"' + cue.text + '"')->Root(), reading);
  if (!operation) throw std::runtime_error(cue.text + " is no operation");
  operation();
}

/// Plays the scene and takes the pictures that the request asks for.
class Photographer {
 public:
  Photographer(Engine& game, const Request& request) : _game(game), _request(request) {
    const bool alone = !Scenes::Exists(request.name);
    alone ? OpenAlone() : game.Start(request.name);
    Drawing::SetUnseen(true);
    if (!request.on.empty()) _subject = &FindByPath(request.on);
    if (!_subject && (!request.yaws.empty() || !request.pitches.empty())) {
      throw std::runtime_error("a direction needs something to look at: on=NAME");
    }
    for (const std::string& name : request.shots) AddShots(name);
    MakeCamera(alone);
  }

  void Run() {
    auto cue = _request.cues.begin();
    float now = 0;
    for (const float time : _request.times) {
      do {
        while (cue != _request.cues.end() && cue->time < now + kFrame / 2) Perform(*cue++);
        _game.RunFrame(kFrame);
        now += kFrame;
      } while (now < time - kFrame / 2);
      TakeMoment(_request.times.size() > 1 ? Concat(std::round(time * 100) / 100, " s   ") : "");
    }
    if (_pictures.size() == 1) return _pictures.front().first.Save(_request.file);
    const int perMoment = int(_pictures.size() / _request.times.size());
    const bool rows = _request.times.size() > 1 && perMoment > 2;
    ContactSheet sheet(_request.columns ? _request.columns : rows ? perMoment : 0);
    for (auto& [picture, caption] : _pictures) sheet.Add(std::move(picture), caption);
    sheet.Save(_request.file);
  }

 private:
  void OpenAlone() {
    if (!Resources::HasData(_request.name)) throw std::runtime_error("there is no scene or template " + _request.name);
    const char* floor =
        R"(, {"name": "PictureFloor", "position": [0, -0.05, 0], "components": [{"type": "engine.MeshRenderer",
        "_mesh": {"box": [60, 0.1, 60], "round": 0, "color": "#e6c9a0"}, "_castsShadow": false}]})";
    Resources::AddData("scenes/picture",
                       Concat(R"({"objects": [{"name": "PictureSubject", "children": [{"template": ")", _request.name,
                              "\"}]}", _request.floor ? floor : "", "]}"));
    _game.Start("picture");
    _subject = &FindByPath("PictureSubject");
    _subject->Child(0)->SetActive(true);
  }

  void AddShots(const std::string& name) {
    const std::vector<VirtualCamera*> found = name == "all" ? World::Current().FindAll<VirtualCamera>(true)
                                                            : FindByPath(name).GetAllInChildren<VirtualCamera>(true);
    if (found.empty()) throw std::runtime_error(name + " has no virtual camera");
    _shots.insert(_shots.end(), found.begin(), found.end());
  }

  /// It sees what the scene's first camera sees, and the subject on whichever layers that lies.
  void MakeCamera(bool alone) {
    const Camera* first = nullptr;
    for (const Camera* camera : World::Current().FindAll<Camera>()) {
      if (!alone && !camera->Target() && (!first || camera->Order() < first->Order())) first = camera;
    }
    LayerMask layers{first ? first->SeenLayers().bits : 1u};
    if (_subject) {
      for (const Renderer* each : _subject->GetAllInChildren<Renderer>(true)) layers.bits |= 1u << each->DrawLayer();
    }
    _camera = SceneObject::Create("PictureCamera")->Add<Camera>();
    _camera->SetEnabled(false);
    _camera->SetSeenLayers(layers);
    _camera->SetPlanes(0.02f, 200);
    if (first) _camera->SetBackground(first->Background());
    if (_request.icon) _camera->SetBackground({1, 1, 1, 0});
  }

  void TakeMoment(const std::string& time) {
    Drawing::SetUnseen(false);
    const auto orElse = [](const std::vector<float>& list, float usual) {
      return list.empty() ? std::vector{usual} : list;
    };
    const ivec2 window = Screen::Size();
    if (_subject && _shots.empty()) Measure();
    for (const ivec2 size : _request.sizes) {
      Screen::SetSize(size);
      for (const Ref<VirtualCamera>& shot : _shots) {
        CameraPose pose = shot->Move();
        shot->TakePlace();  // it moves only once a frame, but each size of screen has its own place
        pose.position = shot->Owner()->Position();
        Take(pose, time + shot->Owner()->Name());
      }
      if (!_shots.empty()) continue;
      if (!_subject) {
        Camera::DrawAll();
        _pictures.emplace_back(Drawing::ReadScreen(), time);
        continue;
      }
      for (const float pitch : orElse(_request.pitches, _request.icon ? 12 : 20)) {
        for (const float yaw : orElse(_request.yaws, 0)) {
          Take(LookFrom(FromEuler({pitch, yaw, 0})), Concat(time, "yaw ", yaw, "  pitch ", pitch));
        }
      }
    }
    Screen::SetSize(window);
    Drawing::SetUnseen(true);
  }

  void Measure() {
    if (_request.follow) _extent.clear();
    const std::vector<vec3> extent = VisibleExtent(*_subject);
    _extent.insert(_extent.end(), extent.begin(), extent.end());
    if (_extent.empty() && _pictures.size() + 1 >= _request.times.size()) {
      throw std::runtime_error((_request.on.empty() ? _request.name : _request.on) + " shows nothing to frame");
    }
  }

  CameraPose LookFrom(const quat& rotation) {
    if (!_request.icon) return FrameSubject(_extent, rotation, 30, _camera->Aspect(), _request.share);
    Bounds seen;
    for (const vec3& point : _extent) seen.Include(glm::conjugate(rotation) * point);
    _camera->SetOrthographic(true);
    _camera->SetHalfHeight(std::max(seen.Size().y, seen.Size().x / _camera->Aspect()) / 2 * 1.02f);
    return {rotation * vec3(vec2(seen.Center()), seen.min.z - 0.5f), rotation, 30, 0.5f};
  }

  void Take(const CameraPose& pose, const std::string& caption) {
    _camera->Owner()->SetPosition(pose.position);
    _camera->Owner()->SetRotation(pose.rotation);
    _camera->SetFieldOfView(pose.fieldOfView);
    _camera->SetSubjectDistance(pose.subjectDistance);
    _camera->Render();
    Drawing::FinishFrame();
    _pictures.emplace_back(Drawing::ReadScreen(), caption);
  }

  Engine& _game;
  const Request& _request;
  Ref<SceneObject> _subject;  // none: the scene's own cameras, or shots
  std::vector<Ref<VirtualCamera>> _shots;
  Ref<Camera> _camera;
  std::vector<vec3> _extent;  // of the subject, at all moments so far
  std::vector<std::pair<Picture, std::string>> _pictures;
};

ivec2 UsualSize(const Request& request) {
  if (request.icon) return ivec2(320);
  const bool sheet = request.times.size() > 1 || request.yaws.size() > 1 || request.pitches.size() > 1;
  return sheet || !request.shots.empty() ? ivec2(480, 270) : ivec2(960, 540);
}

}  // namespace
}  // namespace PictureTool

int main(int count, char** arguments) {
  using namespace PictureTool;
  Request request;
  try {
    request = Request::Parse({arguments + 1, arguments + count});
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "%s\n\n%s", trouble.what(), Request::kUsage);
    return 2;
  }
  // Always a device that has never seen the game: the player's saves are neither read nor changed.
  const std::filesystem::path saves =
      std::filesystem::temp_directory_path() / engine::Concat("game-picture-", getpid());
  engine::SetPrivateFolder(saves);
  int code = 0;
  try {
    if (request.sizes.empty()) request.sizes = {UsualSize(request)};
    engine::Engine game({.resources = ResourceFolders(), .visible = false, .size = request.sizes.front()});
    Photographer(game, request).Run();
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "%s\n", trouble.what());
    code = 1;
  }
  std::filesystem::remove_all(saves);
  return code;
}
