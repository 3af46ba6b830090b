/**
 * English texts of cards and boxes, spread into `components`, where a top-level name used here
 * replaces the same name from fields, lists or menus.
 */
export default {
  cardBox: { buttons: { openDropdown: "Open dropdown", closeDropdown: "Close dropdown" } },
  infoBox: {
    sublistWrapper: { buttons: { expandMore: "Expand more", expandLess: "Expand less" } },
  },
  descriptionBox: { titles: { description: "Description", notes: "Notes" } },
  systemInfoBox: { iconTooltip: { createAt: "Create at", updateAt: "Update at" } },
  showMoreText: { buttons: { showMore: "Show more", showLess: "Show less" } },
  markdownViewer: { footnotes: "Footnotes" },
  copyLinkButton: { failed: "Could not copy" },
};
