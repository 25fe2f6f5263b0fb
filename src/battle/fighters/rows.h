// The rows of all species, file by file. They are written once, when the first fighter asks.
#pragma once

void writeCommonRows();  // those who fight in the common way
void writeRows2To28();
void writeRows29To89();
// What single species do in ways of their own, on top of the rows.
void writeSpecials91To159();
