/*
 * Checks which places for buttons are accepted and which end in an exception.
 */
#include "painter/style.h"

#include <gtest/gtest.h>

#include <stdexcept>

TEST(Style, ButtonsKeepOffOneAnother) {
  CCanvas canvas(40, 20);
  Button(canvas, {.place = {0, 0, 20, 10}, .lit = {20, 0}}, "甲");
  EXPECT_NO_THROW(Button(canvas, {.place = {0, 10, 20, 20}, .lit = {20, 0}}, "甲")) << "they share what is the same";
  EXPECT_THROW(Button(canvas, {.place = {10, 0, 30, 10}}, "乙"), std::runtime_error);
  // It overlaps no other button, but its right edge at 41 passes the canvas width of 40.
  EXPECT_THROW(Button(canvas, {.place = {21, 10, 41, 20}}, "丙"), std::runtime_error);
}
