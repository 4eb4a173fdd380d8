// The ground of the windows of air_plan_layout.h, but for what each tells of the place from which they start.
#pragma once

#include "orders/air/air_plan_layout.h"
#include "painter/style.h"

void PaintAirPlan(CCanvas& canvas, const CAirPlanLayout& layout);
