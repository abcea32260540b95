/*
 * Tells which side's colours to use; zero names no side.
 */
namespace Orvo.Art;

enum Side { Light = 1, Dark, Neutral }
