export default {
  helmet: "Язык",
};
