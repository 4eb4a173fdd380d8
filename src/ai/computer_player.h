// The computer player, who commands the Allies in the operations phase. He keeps nothing in mind between two commands:
// all that he goes by lies in the campaign. What he can do stands in one table, a line for each step.
#pragma once

class CKavrelDoc;
class CStage;

// One command at most, finished when the function returns. False: there was nothing to do. While CF_USA_COMMAND_TRACE
// is on, every command leaves a line: "1942年5月7ﾀｰﾝ 陸上作戦 鄭州>石家荘 大勝 1080:456". A step that isn't there found
// nothing to do.
bool ThinkCpu(CKavrelDoc& doc, CStage& stage);
