export default {
  module: {
    background: {
      title: "Welcome to",
      subTitle: "our community",
      text: "Vorkan is designed to help the company in the formation of a unified database of candidates, vacancies management, and easy tracking of the state of affairs at each candidate’s stage. Hop in to enhance your work with us.",
    },
    notification: {
      created: { title: "Registration", message: "Employee registered successfully" },
      authorisation: { title: "Authorisation", message: "Incorrect credentials" },
      restore: { title: "Restore", message: "A password recovery link has been sent to your email" },
      reset: {
        title: "Reset",
        message: "Your password has been successfully reset. You can now log in with your new password.",
      },
      left: {
        message: "You have signed out in another tab, so nothing can be saved here. Copy what you need and reload the page.",
      },
    },
  },
  components: {
    form: {
      loginForm: {
        validation: {
          email: { valid: "Email must be a valid email", required: "Email is required field" },
          password: { required: "Password is required field" },
        },
        inputLabel: { email: "Email", password: "Password", rememberMe: "Remember me" },
        buttons: { forgotPassword: "Forgot password", login: "Login" },
        alert: {
          forbidden: "Your account is unavailable. Please contact your administrator for further information.",
          drafts: "You will find what was not saved among your drafts.",
        },
      },
      registrationForm: {
        validation: {
          userName: { min: "Username must be at least 1 character" },
          firstName: {
            required: "First name is required field",
            max: "First name must be less 190 characters",
          },
          lastName: {
            required: "Last name is required field",
            max: "Last name must be less 190 characters",
          },
          password: {
            min: "Password must be at least 3 characters",
            required: "Password is required field",
          },
          terms: { oneOf: "You must accept the terms and conditions" },
        },
        inputLabel: {
          email: "Email",
          firstName: "First name",
          lastName: "Last name",
          password: "Password",
          terms: "I have read the",
          rememberMe: "Remember me",
        },
        buttons: { termsAndConditions: "Terms of use", registration: "Registration" },
      },
      resetForm: {
        validation: {
          password: { required: "Password is required field" },
          confirm: {
            match: "Passwords are not equal",
            required: "Confirm password is required field",
          },
        },
        inputLabel: { password: "Password", confirm: "Confirm password" },
        buttons: { restore: "Restore Password" },
      },
      restorePasswordForm: {
        validation: {
          email: { valid: "Email must be a valid email", required: "Email is required field" },
        },
        inputLabel: { email: "Email" },
        buttons: { restore: "Restore password" },
      },
      configForm: {
        validation: {
          url: { valid: "Url is must be valid", required: "URL is required field" },
          client: {
            valid: "Incorrect format. Only lower case letters, numbers and hyphens are allowed.",
            required: "Subdomain is required field",
          },
        },
        inputLabel: { url: "Server", client: "Organization" },
        inputHelpText: {
          url: "Specify your server",
          client: "Enter the name of your organization, which is listed in the portal sub-domain",
        },
        placeholder: { client: "organization" },
        buttons: { submit: "Save", registration: "Registration" },
        footer: {
          registration: "Don't have an organization yet? Register on our <0>website</0> and log in to the application.",
        },
      },
      alert: { email: "Email" },
    },
  },
  pages: {
    login: {
      title: { signIn: "Sign in", loginInternalPlatform: "Login in the internal platform" },
      buttons: { changeServer: "Change server" },
    },
    registration: {
      title: { signUp: "Sign up", alreadyHaveAnAccount: "Already have an account", signIn: "Sign in" },
    },
    reset: {
      title: {
        resetPassword: "Reset your password",
        createNewPassword: "Create a new password for your account",
      },
    },
    restore: {
      title: {
        forgotPassword: "Forgot password",
        fillForm: "Fill the form to reset your password",
        returnTo: "Return to",
      },
      button: { signIn: "Sign in" },
    },
    config: {
      title: {
        config: "Settings",
        fillForm: "Enter your organization's name or dedicated server address",
      },
    },
    demo: {
      title: "Processing Demo Data",
      message: "We are performing an operation with demo data in your Vorkan workspace.",
      description: "This may take a few minutes — please wait.",
    },
  },
  tray: { toolItem: { config: { tooltip: "Settings" } } },
  helmet: "Authorization",
  helmetRegistration: "Registration",
  modals: {
    onboarding: {
      title: "Welcome to Vorkan!",
      button: { cancel: "Start Empty", confirm: "Start with Demo Data" },
    },
  },
};
