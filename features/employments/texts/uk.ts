export default {
  navMenu: { employments: "Типи зайнятості" },
};
