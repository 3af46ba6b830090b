export default {
  helmet: "Profile",
};
