import '@/shell/firstRows';
import '@/shell/start';
