// Replaced by the compiler as soon as there are layouts.
