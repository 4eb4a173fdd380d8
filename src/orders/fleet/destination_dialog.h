// The player chooses the port in which a voyage ends. The maps mark the selected one.
#pragma once

class CBase;
class CForce;
class CWnd;

// Null: none.
CBase* AskPlotDestination(CWnd* pParent);                   // of the plotted route
CBase* AskPortToEnter(CWnd* pParent, const CForce& force);  // for a fleet that lies there
