/**
 * English texts, under the same keys as the Russian ones.
 */
export default {
  navMenu: { dashboard: "Dashboard" },
  helmet: "Dashboard",
};
