/**
 * z-index of overlays. Dialogs, menus and the phone's sheet share a level, where the last opened one is on top. A dragged copy is above its
 * origin.
 */
export const layers = { page: 0, head: 10, drawer: 50, bar: 1100, dialog: 1300, dragged: 1350, snackbar: 1400, tooltip: 1500 };
