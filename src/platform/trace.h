// The debug trace. Without debug mode every switch is 0 and a trace costs one test.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/check_flags.h"
#include "platform/text.h"

extern bool DebugMode;        // "-orlo" on the command line
extern bool EarthquakeEvent;  // "-eq"

// Callers test the switch of their topic before they trace. Channel 999 writes nothing.
void TraceLog(int channel, std::string_view text, std::string_view caption = {});

// The usual trace: a formatted, indented line while the switch of its topic is on.
template <class... Args>
void TraceIf(ECheckFlag flag, int channel, int indentation, std::string_view format, const Args&... args) {
  if (CheckFlags[flag]) TraceLog(channel, std::string(indentation, ' ') + Format(format, args...));
}

// Without a sink the lines are dropped.
using CTraceSink = std::function<void(int channel, const std::string& text, const std::string& caption)>;
void SetTraceSink(CTraceSink sink);
