/**
 * What lies over what. Dialogs, menus and the phone's sheet share one level, where the last one opened lies on top;
 * a dragged copy lies over whatever it was taken from.
 */
export const layers = { page: 0, head: 10, drawer: 50, bar: 1100, dialog: 1300, dragged: 1350, snackbar: 1400, tooltip: 1500 };
