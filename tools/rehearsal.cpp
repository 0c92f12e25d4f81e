// A simulated child plays the real game without a screen, by touches alone. Ends with 0 only if all went well.

#include <regex.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <iostream>
#include <limits>

#include "engine/core/log_terminal.h"
#include "engine/platform/device.h"
#include "engine/platform/files.h"
#include "tests/rehearsal/run/sheets.h"

namespace {

constexpr const char* kUsage = R"(usage: rehearsal [options]
  --burger NAME|all   Hamburger unless said; all: those that have a recipe
  --ratio 0..1        the share of steps that are played and not only watched (1)
  --seed N            the same seed gives the same run (1)
  --child eager|idle|wild|slow|hesitant
  --leave STEP        give the order up in the middle of the step of this name or number, then order it again
  --log all           the game's whole log, and not only its warnings and errors
  --size WxH          (640x360)
  --fps N             8 or more (30)
  --pictures DIR      a numbered sheet for each step and each visit to the village, with the finger drawn in
  --only PATTERN      sheets only of the steps whose names match this regular expression, or the word Village
  --moments N|all     pictures of a step, up to 64 on its sheet (6); all: every frame, on sheets of twelve
  --steps A,B,C       cook these steps in place of the burger's recipe
  --recipe FILE       cook this recipe, or list of steps, in its place; see tests/kit/trial_recipe.h
  --from logo|kitchen kitchen: without the village before and after; so with --steps and --recipe unless said
)";

struct Request {
  Rehearsal::Options options;
  std::string only;
  int moments = 6;
  bool showsInfo = false;
};

template <class T>
T Member(const std::string& name) {
  if (const std::optional<T> member = engine::EnumValue<T>(name)) return *member;
  throw std::invalid_argument("there is no \"" + name + "\"");
}

template <class T>
T Number(const std::string& text, T least, T most) {
  std::istringstream digits(text);
  T number{};
  if (digits >> number && digits.eof() && number >= least && number <= most) return number;
  throw std::invalid_argument(engine::Concat("\"", text, "\" is no number from ", least, " to ", most));
}

/// "a,take<Salt, Pepper>" as a list in data.
std::string StepList(const std::string& names) {
  std::string list = "[\"";
  int depth = 0;
  for (const char letter : names) {
    depth += (letter == '<') - (letter == '>');
    if (letter == ',' && depth == 0) {
      list += "\", \"";
    } else if (letter != ' ' || list.back() != '"') {
      list += letter;
    }
  }
  return list + "\"]";
}

Request Parse(const std::vector<std::string>& arguments) {
  Request request;
  Rehearsal::Options& options = request.options;
  std::optional<bool> fromLogo;
  for (std::size_t i = 0; i < arguments.size(); i += 2) {
    const std::string& option = arguments[i];
    if (i + 1 == arguments.size()) throw std::invalid_argument(option == "--help" ? "" : option + " lacks its value");
    const std::string& value = arguments[i + 1];
    if (option == "--burger") {
      options.burgers = value == "all" ? Rehearsal::BurgersWithRecipe() : std::vector{Member<App::BurgerId>(value)};
      if (options.burgers.empty()) throw std::invalid_argument("no burger has a recipe");
    } else if (option == "--ratio") {
      options.ratio = Number(value, 0.0f, 1.0f);
    } else if (option == "--seed") {
      options.seed = Number(value, 0u, ~0u);
    } else if (option == "--child") {
      options.child = Member<Rehearsal::Temper>(value);
    } else if (option == "--leave") {
      options.leaveIn = value;
    } else if (option == "--log" && value == "all") {
      request.showsInfo = true;
    } else if (option == "--size" && value.find('x') != std::string::npos) {
      options.size = {Number(value.substr(0, value.find('x')), 64, 4096),
                      Number(value.substr(value.find('x') + 1), 64, 4096)};
    } else if (option == "--fps") {
      options.fps = Number(value, 8.0f, 240.0f);
    } else if (option == "--pictures") {
      options.pictures = value;
    } else if (option == "--only") {
      request.only = value;
    } else if (option == "--moments") {
      request.moments = value == "all" ? std::numeric_limits<int>::max() : Number(value, 1, 64);
    } else if (option == "--steps") {
      options.recipe = StepList(value);
    } else if (option == "--recipe") {
      options.recipe = engine::ReadFile(value).value_or("");
      if (options.recipe.empty()) throw std::invalid_argument(value + " can't be read");
    } else if (option == "--from" && (value == "logo" || value == "kitchen")) {
      fromLogo = value == "logo";
    } else {
      throw std::invalid_argument("what is " + option + " " + value + "?");
    }
  }
  options.fromLogo = fromLogo.value_or(options.recipe.empty() || !options.leaveIn.empty());
  return request;
}

int Report(const Request& request, const Rehearsal::Result& result) {
  const bool cookedAll = request.options.fromLogo && request.options.burgers == Rehearsal::BurgersWithRecipe();
  if (cookedAll && !result.neverEntered.empty()) {
    std::cout << result.neverEntered.size() << " storyboard classes were never entered:";
    for (const std::string& name : result.neverEntered) std::cout << " " << name;
    std::cout << "\n";
  }
  for (const std::string& failure : result.failures) std::cout << "FAILED " << failure << "\n";
  std::cout << (result.failures.empty() ? "All went well." : "The rehearsal failed.") << std::endl;
  return result.failures.empty() ? 0 : 1;
}

/// The game is played twice with the same seed: once to learn how long each step lasts, and again to draw just the
/// moments that go on the sheets. The first time runs in a process of its own, so that the second starts as fresh.
int RehearseAndDraw(Request request) {
  regex_t only;
  if (regcomp(&only, request.only.c_str(), REG_EXTENDED | REG_ICASE | REG_NOSUB) != 0) {
    throw std::invalid_argument("\"" + request.only + "\" is no regular expression");
  }
  std::FILE* const plan = std::tmpfile();
  const pid_t first = plan ? fork() : -1;
  if (first < 0) throw std::runtime_error("no second process can be started");
  if (first == 0) {
    const Rehearsal::Result result = Rehearse(request.options, std::cout);
    for (const auto* records : {&result.steps, &result.visits}) {
      for (const Rehearsal::StepRecord& step : *records) {
        if (regexec(&only, step.name.c_str(), 0, nullptr, 0) != 0) continue;
        for (const long frame : ChooseMoments(step, request.moments))
          std::fprintf(plan, "%s %ld\n", step.SheetName().c_str(), frame);
      }
    }
    std::fflush(plan);
    _exit(Report(request, result));
  }
  regfree(&only);
  int status = 0;
  waitpid(first, &status, 0);
  if (!WIFEXITED(status)) throw std::runtime_error("the game crashed; without --pictures it runs in one process");

  std::rewind(plan);
  long frame = 0;
  for (char sheet[256]; std::fscanf(plan, "%255s %ld", sheet, &frame) == 2;)
    request.options.moments[sheet].push_back(frame);
  std::fclose(plan);
  int sheets = 0;
  if (!request.options.moments.empty()) {
    std::filesystem::create_directories(request.options.pictures);
    std::ostringstream toldAlready;
    if (std::freopen("/dev/null", "w", stderr)) sheets = Rehearse(request.options, toldAlready).sheets;
  }
  std::cout << sheets << " sheets in " << request.options.pictures.string() << std::endl;
  return WEXITSTATUS(status);
}

}  // namespace

int main(int count, char** arguments) {
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / engine::Concat("game-rehearsal-", getpid());
  engine::SetPrivateFolder(folder);
  engine::Device::SetLinkOpener([](const std::string& link) {
    engine::LogError("the child got out of the game, to ", link);
    return true;
  });
  int code = 2;
  try {
    const Request request = Parse({arguments + 1, arguments + count});
    if (!request.showsInfo) engine::SetTerminalLogLevel(engine::LogLevel::Warning);
    code = request.options.pictures.empty() ? Report(request, Rehearse(request.options, std::cout))
                                            : RehearseAndDraw(request);
  } catch (const std::invalid_argument& mistake) {
    std::cout << mistake.what() << "\n" << kUsage;
  } catch (const std::exception& trouble) {
    std::cout << trouble.what() << "\n";
  }
  std::filesystem::remove_all(folder);
  return code;
}
