/** Every area registers its answers when it is loaded. */
import './market';
import './start';
