// The editors of the debug menu: one window for each kind of record, beside the game.
#pragma once

#include "platform/menu.h"

CMenuItem MakeEditorMenu();
