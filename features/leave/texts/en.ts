export default {
  navMenu: { group: "Time off", policy: "Policies", policyTypes: "Types", requests: "Requests" },
  helmet: "Time off",
};
