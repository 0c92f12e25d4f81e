#include "tools/picture/request.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <sstream>
#include <stdexcept>

namespace PictureTool {

const char* const Request::kUsage = R"(usage: picture SCENE_OR_TEMPLATE FILE.png [OPTION...]

Draws without a screen; a list anywhere makes a contact sheet. A scene is seen by its own cameras unless told otherwise.
  time=0,0.5,2  time=0:2:0.25   seconds into the scene; from:to:step
  yaw=0,90,180  pitch=20,60     directions to look along, in degrees
  on=Hand/Knife                 frames this object; a template alone is framed whole
  share=0.85                    how much of the picture it fills
  follow                        frames it anew at each moment; else the camera only widens to keep it in
  shot=Close,Wide  shot=all     through these virtual cameras, as if they started then
  size=480x360,800x360          of each picture
  columns=4
  set=Hand:t_grab@0.5           an animator's trigger, at 0.5 s; without a name, of every animator that has it
  set=Hand:f_grip=1.6           an animator's value; true is 1
  do=Oven:Open(true)@1          an operation, as data binds it
  show=Knife@1  hide=Lid        switches an object on or off
  floor                         a template stands on a floor at 0
  icon                          a template on see-through ground, without perspective
)";

namespace {

std::vector<std::string> Split(const std::string& text, char separator) {
  std::vector<std::string> words;
  std::istringstream stream(text);
  for (std::string word; std::getline(stream, word, separator);) words.push_back(word);
  if (words.empty()) throw std::runtime_error("an option has no value");
  return words;
}

float Number(const std::string& text) {
  float number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) throw std::runtime_error(text + " is no number");
  return number;
}

std::vector<float> Numbers(const std::string& text) {
  std::vector<float> numbers;
  for (const std::string& word : Split(text, ',')) {
    const std::vector<std::string> range = Split(word, ':');
    if (range.size() == 1) {
      numbers.push_back(Number(word));
      continue;
    }
    const float from = Number(range[0]), to = Number(range[1]), step = range.size() == 3 ? Number(range[2]) : 0;
    if (step <= 0 || to < from) throw std::runtime_error(word + " should be FROM:TO:STEP");
    for (int i = 0; from + float(i) * step <= to + step / 100; ++i) numbers.push_back(from + float(i) * step);
  }
  return numbers;
}

engine::ivec2 Size(const std::string& text) {
  const std::vector<std::string> sides = Split(text, 'x');
  const engine::ivec2 size(Number(sides.front()), Number(sides.back()));
  if (size.x < 1 || size.y < 1) throw std::runtime_error(text + " should be WIDTHxHEIGHT");
  return size;
}

}  // namespace

Request Request::Parse(std::span<char*> arguments) {
  static const std::map<std::string, Cue::Kind> kCues = {
      {"set", Cue::Kind::Set}, {"do", Cue::Kind::Do}, {"show", Cue::Kind::Show}, {"hide", Cue::Kind::Hide}};
  if (arguments.size() < 2) throw std::runtime_error("what to draw, and into which file?");
  Request request{arguments[0], arguments[1]};
  for (const std::string option : arguments.subspan(2)) {
    const std::size_t equals = option.find('=');
    const std::string key = option.substr(0, equals), value = equals == option.npos ? "" : option.substr(equals + 1);
    if (const auto cue = kCues.find(key); cue != kCues.end()) {
      const std::vector<std::string> words = Split(value, '@');
      request.cues.push_back({cue->second, words[0], words.size() > 1 ? Number(words[1]) : 0});
    } else if (key == "time") {
      request.times = Numbers(value);
    } else if (key == "yaw") {
      request.yaws = Numbers(value);
    } else if (key == "pitch") {
      request.pitches = Numbers(value);
    } else if (key == "on") {
      request.on = value;
    } else if (key == "share") {
      request.share = Number(value);
    } else if (key == "shot") {
      request.shots = Split(value, ',');
    } else if (key == "size") {
      for (const std::string& size : Split(value, ',')) request.sizes.push_back(Size(size));
    } else if (key == "columns") {
      request.columns = int(Number(value));
    } else if (option == "follow") {
      request.follow = true;
    } else if (option == "floor") {
      request.floor = true;
    } else if (option == "icon") {
      request.icon = true;
    } else {
      throw std::runtime_error(option + " is no option");
    }
  }
  std::ranges::sort(request.times);
  std::ranges::stable_sort(request.cues, {}, &Cue::time);
  return request;
}

}  // namespace PictureTool
