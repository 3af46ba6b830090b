/**
 * z-index of overlays. Dialogs and menus share a level, where the last opened one is on top. The copy that is dragged is above them, because
 * their rows can be dragged too.
 */
export const layers = { page: 0, head: 10, drawer: 50, bar: 1100, dialog: 1300, dragged: 1350, snackbar: 1400, tooltip: 1500 };
