/*
 * Keeps a number and its label in step: each change goes through SetValue, which writes both.
 */
#include "debug/modules/custom_example_module.h"

#include "engine/data/codecs.h"
#include "engine/text/text.h"

namespace Debug {

// The two methods are listed beside the label so that controls set up in data can reach them.
REFLECT(CustomExampleModule, AbstractDebugModule, _label, IncValue, DecValue)

void CustomExampleModule::SetValue(int value) {
  _value = value;
  _label->SetText(std::to_string(value));
}

}  // namespace Debug
