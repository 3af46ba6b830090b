export default {
  navMenu: { employments: "Типы занятости" },
};
