// What a step of an Allied command did, as the trace tells it: "鄭州>石家荘 大勝 1080:456". Empty: nothing.
#pragma once

#include <string>

using CAct = std::string;
