#include "frame/title_view.h"

#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "platform/canvas.h"

void CKavrelView::OnInitialUpdate() {
  constexpr int kTitleMusic = 0;
  m_picture = LoadPicture("title1.bmp");
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->m_sound.PlayMidi(kTitleMusic);
}

void CKavrelView::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), CColor(192, 192, 192));
  canvas.Draw(m_picture);
}
