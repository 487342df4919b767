// What a building asks for: "12/20", green or red, on a row with "lblEvovleMaterial" and "sprIconMaterial".
#pragma once

class cUnitContent;
class Node;

void showMaterialCost(Node* row, const cUnitContent& cost);
