/**
 * Supplies the Russian texts under the same key paths as the English module, so a key added or
 * renamed there has to be changed here too. Some phrases are assembled from two keys, the second
 * being a link: "Принимаю" is followed by "условия использования", and "Вернуться на" by "страницу
 * входа". The link texts therefore start in lower case and agree grammatically with the first
 * part; change them together. The limits of 190 and 3 characters are written into the messages by
 * hand and must follow the schema in `SignUpForm`. The question mark after "Уже есть аккаунт" is
 * added by the page.
 */
export default {
  module: {
    background: {
      title: "Добро пожаловать",
      subTitle: "в наше сообщество",
      text: "Vorkan собирает всех кандидатов в одной базе, помогает вести вакансии и показывает, на каком этапе находится каждый кандидат. Присоединяйтесь, и работать станет легче.",
    },
    notification: {
      created: { title: "Регистрация", message: "Сотрудник зарегистрирован" },
      authorisation: { title: "Вход", message: "Неверная электронная почта или пароль" },
      restore: {
        title: "Восстановление пароля",
        message: "Мы отправили ссылку для восстановления пароля на вашу электронную почту",
      },
      reset: { title: "Новый пароль", message: "Пароль изменен. Теперь войдите с новым паролем." },
      left: {
        message: "Вы вышли в другой вкладке, поэтому здесь ничего нельзя сохранить. Скопируйте нужное и обновите страницу.",
      },
    },
  },
  components: {
    form: {
      loginForm: {
        validation: {
          email: {
            valid: "Проверьте адрес электронной почты",
            required: "Введите адрес электронной почты",
          },
          password: { required: "Введите пароль" },
        },
        inputLabel: { email: "Электронная почта", password: "Пароль", rememberMe: "Запомнить меня" },
        buttons: { forgotPassword: "Забыли пароль", login: "Войти" },
        alert: {
          forbidden: "Ваш аккаунт недоступен. Обратитесь к администратору.",
          drafts: "Несохраненное вы найдете в своих черновиках.",
        },
      },
      registrationForm: {
        validation: {
          userName: { min: "Имя пользователя должно содержать не меньше 1 символа" },
          firstName: {
            required: "Введите имя",
            max: "Имя не может быть длиннее 190 символов",
          },
          lastName: {
            required: "Введите фамилию",
            max: "Фамилия не может быть длиннее 190 символов",
          },
          password: {
            min: "Пароль должен содержать не меньше 3 символов",
            required: "Введите пароль",
          },
          terms: { oneOf: "Чтобы продолжить, примите условия использования" },
        },
        inputLabel: {
          email: "Электронная почта",
          firstName: "Имя",
          lastName: "Фамилия",
          password: "Пароль",
          terms: "Принимаю",
          rememberMe: "Запомнить меня",
        },
        buttons: { termsAndConditions: "условия использования", registration: "Зарегистрироваться" },
      },
      resetForm: {
        validation: {
          password: { required: "Введите пароль" },
          confirm: { match: "Пароли не совпадают", required: "Введите пароль еще раз" },
        },
        inputLabel: { password: "Пароль", confirm: "Пароль еще раз" },
        buttons: { restore: "Сохранить пароль" },
      },
      restorePasswordForm: {
        validation: {
          email: {
            valid: "Проверьте адрес электронной почты",
            required: "Введите адрес электронной почты",
          },
        },
        inputLabel: { email: "Электронная почта" },
        buttons: { restore: "Восстановить пароль" },
      },
      configForm: {
        validation: {
          url: { valid: "Проверьте адрес сервера", required: "Введите адрес сервера" },
          client: {
            valid: "Неверный формат. Разрешены только строчные латинские буквы, цифры и дефис.",
            required: "Введите поддомен",
          },
        },
        inputLabel: { url: "Сервер", client: "Организация" },
        inputHelpText: {
          url: "Укажите свой сервер",
          client: "Введите название организации так, как оно записано в поддомене портала",
        },
        placeholder: { client: "organization" },
        buttons: { submit: "Сохранить", registration: "Регистрация" },
        footer: {
          registration: "Еще нет организации? Зарегистрируйте ее на нашем <0>сайте</0> и войдите в приложение.",
        },
      },
      alert: { email: "Электронная почта" },
    },
  },
  pages: {
    login: {
      title: { signIn: "Вход", loginInternalPlatform: "Внутренняя платформа компании" },
      buttons: { changeServer: "Сменить сервер" },
    },
    registration: {
      title: { signUp: "Регистрация", alreadyHaveAnAccount: "Уже есть аккаунт", signIn: "Войти" },
    },
    reset: {
      title: {
        resetPassword: "Смена пароля",
        createNewPassword: "Придумайте новый пароль для своего аккаунта",
      },
    },
    restore: {
      title: {
        forgotPassword: "Восстановление пароля",
        fillForm: "Заполните форму, чтобы восстановить пароль",
        returnTo: "Вернуться на",
      },
      button: { signIn: "страницу входа" },
    },
    config: {
      title: {
        config: "Настройки",
        fillForm: "Введите название организации или адрес отдельного сервера",
      },
    },
    demo: {
      title: "Обработка демоданных",
      message: "Мы работаем с демоданными в вашем рабочем пространстве Vorkan.",
      description: "Это может занять несколько минут — подождите, пожалуйста.",
    },
  },
  tray: { toolItem: { config: { tooltip: "Настройки" } } },
  helmet: "Вход",
  helmetRegistration: "Регистрация",
  modals: {
    onboarding: {
      title: "Добро пожаловать в Vorkan!",
      button: { cancel: "Начать с нуля", confirm: "Начать с демоданными" },
    },
  },
};
