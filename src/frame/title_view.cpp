/*
 * Loads the title picture and starts its music when the view is initialised, then paints that
 * picture over a grey ground.
 */
#include "frame/title_view.h"

#include "platform/canvas.h"
#include "platform/sound.h"

void CKavrelView::OnInitialUpdate() {
  constexpr int kTitleMusic = 0;
  m_picture = LoadPicture("title1.bmp");
  PlayMidi(kTitleMusic);
}

void CKavrelView::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), CColor(192, 192, 192));
  canvas.Draw(m_picture);
}
