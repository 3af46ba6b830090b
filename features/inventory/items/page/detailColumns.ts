/** Shows up to four short details in a row. */
export const detailColumns = "grid-cols-[repeat(auto-fill,minmax(min(100%,230px),1fr))]";
