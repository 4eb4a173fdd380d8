// What the program asks of the machine's memory.
#pragma once

// Every window has pictures of some megabytes. Fresh memory for them takes longer than painting them: from now on the
// program keeps what it has had.
void KeepFreedMemory();
