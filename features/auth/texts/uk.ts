/**
 * Supplies the Ukrainian texts under the same key paths as the English and Russian modules.
 * Punctuation is partly added by the components: the registration page puts "?" after "Уже маєте
 * акаунт", and the sign-up form puts ":" after the `alert.email` label, so neither belongs in the
 * texts. "Приймаю" and "Повернутися на" continue with link texts from other keys, which have to
 * fit them in case and lower-case spelling. The `<0>` pair in the footer must survive translation,
 * since its number selects the link component. The `valid` message of the restore form also
 * appears for an address that is too long.
 */
export default {
  module: {
    background: {
      title: "Вітаємо",
      subTitle: "у нашій спільноті",
      text: "Vorkan збирає всіх кандидатів в одній базі, допомагає вести вакансії та показує, на якому етапі перебуває кожен кандидат. Приєднуйтеся, і працювати стане легше.",
    },
    notification: {
      created: { title: "Реєстрація", message: "Співробітника зареєстровано" },
      authorisation: { title: "Вхід", message: "Неправильна електронна пошта або пароль" },
      restore: {
        title: "Відновлення пароля",
        message: "Ми надіслали посилання для відновлення пароля на вашу електронну пошту",
      },
      reset: { title: "Новий пароль", message: "Пароль змінено. Тепер увійдіть із новим паролем." },
      left: {
        message: "Ви вийшли в іншій вкладці, тож тут нічого не можна зберегти. Скопіюйте потрібне й оновіть сторінку.",
      },
    },
  },
  components: {
    form: {
      loginForm: {
        validation: {
          email: {
            valid: "Перевірте адресу електронної пошти",
            required: "Введіть адресу електронної пошти",
          },
          password: { required: "Введіть пароль" },
        },
        inputLabel: { email: "Електронна пошта", password: "Пароль", rememberMe: "Запам’ятати мене" },
        buttons: { forgotPassword: "Забули пароль", login: "Увійти" },
        alert: { forbidden: "Ваш акаунт недоступний. Зверніться до адміністратора.", drafts: "Незбережене ви знайдете у своїх чернетках." },
      },
      registrationForm: {
        validation: {
          userName: { min: "Ім’я користувача має містити щонайменше 1 символ" },
          firstName: {
            required: "Введіть ім’я",
            max: "Ім’я не може бути довшим за 190 символів",
          },
          lastName: {
            required: "Введіть прізвище",
            max: "Прізвище не може бути довшим за 190 символів",
          },
          password: {
            min: "Пароль має містити щонайменше 3 символи",
            required: "Введіть пароль",
          },
          terms: { oneOf: "Щоб продовжити, прийміть умови використання" },
        },
        inputLabel: {
          email: "Електронна пошта",
          firstName: "Ім’я",
          lastName: "Прізвище",
          password: "Пароль",
          terms: "Приймаю",
          rememberMe: "Запам’ятати мене",
        },
        buttons: { termsAndConditions: "умови використання", registration: "Зареєструватися" },
      },
      resetForm: {
        validation: {
          password: { required: "Введіть пароль" },
          confirm: { match: "Паролі не збігаються", required: "Введіть пароль ще раз" },
        },
        inputLabel: { password: "Пароль", confirm: "Пароль ще раз" },
        buttons: { restore: "Зберегти пароль" },
      },
      restorePasswordForm: {
        validation: {
          email: {
            valid: "Перевірте адресу електронної пошти",
            required: "Введіть адресу електронної пошти",
          },
        },
        inputLabel: { email: "Електронна пошта" },
        buttons: { restore: "Відновити пароль" },
      },
      configForm: {
        validation: {
          url: { valid: "Перевірте адресу сервера", required: "Введіть адресу сервера" },
          client: {
            valid: "Неправильний формат. Дозволено лише малі латинські літери, цифри та дефіс.",
            required: "Введіть піддомен",
          },
        },
        inputLabel: { url: "Сервер", client: "Організація" },
        inputHelpText: {
          url: "Вкажіть свій сервер",
          client: "Введіть назву організації так, як її записано в піддомені порталу",
        },
        placeholder: { client: "organization" },
        buttons: { submit: "Зберегти", registration: "Реєстрація" },
        footer: {
          registration: "Ще не маєте організації? Зареєструйте її на нашому <0>сайті</0> та увійдіть у застосунок.",
        },
      },
      alert: { email: "Електронна пошта" },
    },
  },
  pages: {
    login: {
      title: { signIn: "Вхід", loginInternalPlatform: "Внутрішня платформа компанії" },
      buttons: { changeServer: "Змінити сервер" },
    },
    registration: {
      title: { signUp: "Реєстрація", alreadyHaveAnAccount: "Уже маєте акаунт", signIn: "Увійти" },
    },
    reset: {
      title: {
        resetPassword: "Зміна пароля",
        createNewPassword: "Придумайте новий пароль для свого акаунта",
      },
    },
    restore: {
      title: {
        forgotPassword: "Відновлення пароля",
        fillForm: "Заповніть форму, щоб відновити пароль",
        returnTo: "Повернутися на",
      },
      button: { signIn: "сторінку входу" },
    },
    config: {
      title: {
        config: "Налаштування",
        fillForm: "Введіть назву організації або адресу окремого сервера",
      },
    },
    demo: {
      title: "Обробка демоданих",
      message: "Ми працюємо з демоданими у вашому робочому просторі Vorkan.",
      description: "Це може тривати кілька хвилин — зачекайте, будь ласка.",
    },
  },
  tray: { toolItem: { config: { tooltip: "Налаштування" } } },
  helmet: "Вхід",
  helmetRegistration: "Реєстрація",
  modals: {
    onboarding: {
      title: "Вітаємо у Vorkan!",
      button: { cancel: "Почати з нуля", confirm: "Почати з демоданими" },
    },
  },
};
