/**
 * Ukrainian texts for expandable boxes, descriptions, dates of changes and copying links. The
 * index spreads these groups into `components`, beside those of other parts.
 */
export default {
  cardBox: { buttons: { openDropdown: "Розгорнути", closeDropdown: "Згорнути" } },
  infoBox: {
    sublistWrapper: { buttons: { expandMore: "Розгорнути", expandLess: "Згорнути" } },
  },
  descriptionBox: { titles: { description: "Опис", notes: "Нотатки" } },
  systemInfoBox: { iconTooltip: { createAt: "Створено", updateAt: "Оновлено" } },
  showMoreText: { buttons: { showMore: "Показати більше", showLess: "Показати менше" } },
  markdownViewer: { footnotes: "Примітки" },
  copyLinkButton: { failed: "Не вдалося скопіювати" },
};
