/**
 * z-index of overlays. Dialogs and menus share a level, where the last opened one is on top. Dragged rows are above them, because dialogs also
 * contain rows that can be dragged.
 */
export const layers = { page: 0, head: 10, drawer: 50, bar: 1100, dialog: 1300, dragged: 1350, snackbar: 1400, tooltip: 1500 };
