export default {
  navMenu: { candidates: "Candidates" },
  helmet: "Candidates",
};
