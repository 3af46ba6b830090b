/**
 * Russian texts, imported by `index.ts` for the language `ru`.
 */
export default {
  navMenu: { dashboard: "Дашборд" },
  helmet: "Дашборд",
};
