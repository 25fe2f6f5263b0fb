// The rows of all species, file by file. They are written once, when the first fighter asks.
#pragma once

void writeCommonRows();  // those who fight in the common way
void writeRows2To28();
void writeRows29To89();
void writeRows91To159();
void writeRows160To250();
void writeRows251To340();
void writeRows342To427();
void writeRows428To548();
void writeRowsFrom567();
