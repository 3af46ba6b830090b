/**
 * Ukrainian texts for action menus, trees, drawers and the confirmation of deletions.
 * `deleteNamed` inserts the record's name between quotation marks. The test of quoted names skips
 * it because of the placeholder, whereas a fixed name in such marks would have to exist as a text.
 */
export default {
  actionsMenu: {
    submenu: { assign: "Призначити" },
    modalTitle: { deleteConfirm: "Видалити елемент?", deleteNamed: "Видалити «{{name}}»?" },
    modalSubtitle: {
      confirmDelete: "Ви справді хочете видалити цей елемент?",
      undoImpossible: "Ви справді хочете видалити цей елемент? Цю дію не можна скасувати.",
    },
    modalButtons: { delete: "Видалити", cancel: "Скасувати", submit: "Підтвердити" },
    buttons: {
      openPopover: "Відкрити меню",
      expandMore: "Розгорнути",
      expandLess: "Згорнути",
      drag: "Перетягнути",
      moveDown: "Перемістити вниз",
      moveUp: "Перемістити вгору",
    },
  },
  cancelButton: { cancel: "Скасувати" },
  goBackButton: { backToPrevious: "На попередню сторінку" },
  tree: { expandMore: "Розгорнути", expandLess: "Згорнути", drag: "Перетягнути" },
  columnDrawer: {
    tooltip: {
      close: "Закрити",
      toggleMenu: "Згорнути або розгорнути меню",
      toggleSidebar: "Згорнути або розгорнути бічну панель",
    },
  },
  page: { tooltip: { close: "Закрити" } },
  rootModal: { tooltip: { close: "Закрити" } },
};
