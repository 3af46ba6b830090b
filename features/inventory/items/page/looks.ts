/** Short facts stand four in a row where there is room. */
export const factColumns = "grid-cols-[repeat(auto-fill,minmax(min(100%,230px),1fr))]";
