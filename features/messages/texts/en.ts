export default {
  navMenu: { messages: "Messages" },
  helmet: "Messages",
};
