export default {
  navMenu: { employments: "Employment types" },
};
