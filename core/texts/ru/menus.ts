/**
 * Russian texts of menus, the tree, the column drawer and related buttons. The two toggle tooltips
 * name both directions, “collapse or expand”, so one text fits either state. `deleteNamed` uses
 * Russian quotation marks around the inserted name, which also lets the name stay in its basic
 * form after the verb.
 */
export default {
  actionsMenu: {
    submenu: { assign: "Назначить" },
    modalTitle: { deleteConfirm: "Удалить элемент?", deleteNamed: "Удалить «{{name}}»?" },
    modalSubtitle: {
      confirmDelete: "Вы действительно хотите удалить этот элемент?",
      undoImpossible: "Вы действительно хотите удалить этот элемент? Это действие нельзя отменить.",
    },
    modalButtons: { delete: "Удалить", cancel: "Отмена", submit: "Подтвердить" },
    buttons: {
      openPopover: "Открыть меню",
      expandMore: "Развернуть",
      expandLess: "Свернуть",
      drag: "Перетащить",
      moveDown: "Переместить вниз",
      moveUp: "Переместить вверх",
    },
  },
  cancelButton: { cancel: "Отмена" },
  goBackButton: { backToPrevious: "На предыдущую страницу" },
  tree: { expandMore: "Развернуть", expandLess: "Свернуть", drag: "Перетащить" },
  columnDrawer: {
    tooltip: {
      close: "Закрыть",
      toggleMenu: "Свернуть или развернуть меню",
      toggleSidebar: "Свернуть или развернуть боковую панель",
    },
  },
  page: { tooltip: { close: "Закрыть" } },
  rootModal: { tooltip: { close: "Закрыть" } },
};
