/**
 * English texts of the `layouts` namespace, imported by `main.tsx` through the language code in
 * the file name. Code looks them up by key path, such as `layouts:navMenu.core` for a menu group,
 * so renaming or moving a key here means changing its users and the other languages too.
 */
export default {
  buttons: { skipMenu: "Skip to the page", toggleMenu: "Toggle menu", deleteDemoData: "Delete demo data" },
  modals: { deleteDemoData: { title: "Delete demo data" } },
  components: { installButton: { installApp: "Install app" } },
  pageClosed: {
    title: "Page closed",
    message: "You no longer have the right to the page that you had open.",
    kept: "You no longer have the right to the page that you had open. What you wrote there is among your drafts.",
  },
  navMenu: {
    label: "Main menu",
    snow: "Snowfall",
    core: "Core",
    recruiting: "Recruiting",
    hr: "Organization",
    modules: "Tools",
    addition: "Addition",
    registry: "Registry",
    navBarItem: { create: "Create" },
    tooltip: { close: "Close" },
  },
  tray: {
    toolItem: {
      fullScreen: { tooltip: { full: "Full screen mode", exit: "Exit full screen mode" } },
      language: { tooltip: "Change language" },
      theme: { tooltip: "Change theme" },
    },
    mobile: { toggleDashboard: "Toggle dashboard" },
  },
};
