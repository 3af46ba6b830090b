/**
 * Russian texts of cards and boxes, with the same keys as the English ones; only the values are
 * translated, since code looks texts up by path.
 */
export default {
  cardBox: { buttons: { openDropdown: "Развернуть", closeDropdown: "Свернуть" } },
  infoBox: {
    sublistWrapper: { buttons: { expandMore: "Развернуть", expandLess: "Свернуть" } },
  },
  descriptionBox: { titles: { description: "Описание", notes: "Заметки" } },
  systemInfoBox: { iconTooltip: { createAt: "Создано", updateAt: "Обновлено" } },
  showMoreText: { buttons: { showMore: "Показать больше", showLess: "Показать меньше" } },
  markdownViewer: { footnotes: "Сноски" },
  copyLinkButton: { failed: "Не удалось скопировать" },
};
