/**
 * English texts of menus, the tree, the column drawer and related buttons. Being spread into
 * `components`, short names such as `tree` and `page` take up `components.tree` and
 * `components.page`. `deleteNamed` puts the name in quotes, so Report gives “Delete 'Report'?”,
 * while `deleteConfirm` needs no name.
 */
export default {
  actionsMenu: {
    submenu: { assign: "Assign" },
    modalTitle: { deleteConfirm: "Delete item?", deleteNamed: "Delete '{{name}}'?" },
    modalSubtitle: {
      confirmDelete: "Are you sure you want to delete this item?",
      undoImpossible: "Are you sure you want to delete this item? The operation cannot be undone.",
    },
    modalButtons: { delete: "Delete", cancel: "Cancel", submit: "Submit" },
    buttons: {
      openPopover: "Open menu",
      expandMore: "Expand more",
      expandLess: "Expand less",
      drag: "Drag",
      moveDown: "Move down",
      moveUp: "Move up",
    },
  },
  cancelButton: { cancel: "Cancel" },
  goBackButton: { backToPrevious: "Go to previous page" },
  tree: { expandMore: "Expand more", expandLess: "Expand less", drag: "Drag" },
  columnDrawer: {
    tooltip: { close: "Close", toggleMenu: "Toggle menu", toggleSidebar: "Toggle sidebar" },
  },
  page: { tooltip: { close: "Close" } },
  rootModal: { tooltip: { close: "Close" } },
};
