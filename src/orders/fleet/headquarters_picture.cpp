#include "orders/fleet/headquarters_layout.h"
#include "painter/style.h"

static void Paint(CCanvas& canvas, CSize size, const char* pszTitle, std::span<const char* const> texts) {
  Panel(canvas, {0, 0, size.cx, size.cy}, pszTitle);
  for (int i = 0; i < 4; ++i) Button(canvas, HQButton(i), texts[i]);
}

PAINT("HQEdit1.bmp", 117, 308) {
  constexpr const char* kTexts[] = {"新設", "廃止", "名称変更", "閉じる"};
  Paint(canvas, kHQEditSize, "司令部変更", kTexts);
}

PAINT("HQEdit2.bmp", 117, 308) {
  constexpr const char* kTexts[] = {"搭載", "揚陸", "名称変更", "閉じる"};
  Paint(canvas, kHQTransferSize, "司令部移動", kTexts);
}
