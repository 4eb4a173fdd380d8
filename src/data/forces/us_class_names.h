// The United States' small warships that the computer player builds, converts and leaves out by name. The classes
// themselves stand in the scenario's class table under these names.
#pragma once

namespace us_class {

// The old destroyers, built in 1919; their hull bears the same name. They are converted while new ships are missing.
inline constexpr const char* kOldDestroyer = "ｸﾚﾑｿﾝ";
inline constexpr const char* kOldAntiSub = "ｸﾚﾑｿﾝ:対潜";
inline constexpr const char* kOldFastTransport = "ｸﾚﾑｿﾝ:輸送";
inline constexpr const char* kOldMinesweeper = "ｸﾚﾑｿﾝ:掃海";
inline constexpr const char* kOldMinelayer = "ｸﾚﾑｿﾝ:敷設";

// The destroyer class that is built until June 1940, until June 1942, until January 1944, and later.
inline constexpr const char* kDestroyers[] = {"ｼﾑｽ", "ｸﾞﾘｰﾌﾞｽ", "ﾌﾚｯﾁｬｰ", "ｱﾚﾝ･ｻﾑﾅｰ"};

inline constexpr const char* kEscort = "ﾊﾞｯｸﾚｲ";  // from January 1943
inline constexpr const char* kFastTransport = "ﾊﾞｯｸﾚｲ:輸送";
inline constexpr const char* kNewMinesweeper = "ｵｰｸ";    // from June 1940
inline constexpr const char* kNewMinelayer = "R･H･ｽﾐｽ";  // from April 1943

// Refitted against submarines, each to the class of its name with ":対潜": two from September 1942, two from January
// 1943, one from April and one from September 1943.
inline constexpr const char* kAntiSubRefits[] = {"ﾌｧﾗｶﾞｯﾄ", "ﾏﾊﾝ", "ﾍﾞﾝｿﾝ", "ｸﾞﾘｰﾌﾞｽ", "ｼﾑｽ", "ﾌﾚｯﾁｬｰ"};

}  // namespace us_class
