const emojis =
  '😀 😄 😂 😊 😍 😘 😎 🤔 😏 😴 😅 😭 😡 😱 🥳 👍 👎 👏 🙏 💪 👌 🤝 👋 ❤️ 💔 🔥 🎉 🎁 🍀 🚀 💰 💎 🏆 ⭐ ✅ ❌'.split(
    ' ',
  );

/** The emojis that can be used as reactions. */
export const EmojiTable = emojis.map((emoji) => ({ emoji }));
