// The debug trace and its switches. Without debug mode every switch is 0 and a trace costs one test.
#pragma once

#include <array>
#include <functional>
#include <string>
#include <string_view>

extern bool DebugMode;        // "-orlo" on the command line
extern bool EarthquakeEvent;  // "-eq"
extern std::array<int, 101> CheckFlags;

// Callers test the switch of their topic before they trace. Channel 999 writes nothing.
void TraceLog(int channel, std::string_view text, std::string_view caption = {});

using CTraceSink = std::function<void(int channel, const std::string& text, const std::string& caption)>;
void SetTraceSink(CTraceSink sink);
