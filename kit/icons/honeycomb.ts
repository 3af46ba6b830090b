// Background pattern of the sign-in and full-page messages.

/** Returns the path of a cell around a point, 95 wide and 110 high. */
export const cellPath = (x: number, y: number) =>
  `M${x} ${y}m-8.1-50.3q8.1-4.7 16.2 0l31.4 18.1q8.1 4.7 8.1 14.1v36.2q0 9.4-8.1 14.1l-31.4 18.1q-8.1 4.7-16.2 0l-31.4-18.1q-8.1-4.7-8.1-14.1v-36.2q0-9.4 8.1-14.1z`;

const columnWidth = 60 * Math.sqrt(3);
const rowHeight = 90;

/** Returns the path of several rows. Every second row is shifted by half a cell. */
export const honeycombPath = (x: number, y: number, columns: number, rows: number) =>
  Array.from({ length: rows * columns }, (_, index) => {
    const row = Math.floor(index / columns);
    const column = (index % columns) + (row % 2) / 2;
    return cellPath(Math.round((x + column * columnWidth) * 10) / 10, y + row * rowHeight);
  }).join("");
